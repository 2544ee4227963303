import { fireEvent, render, screen } from '@testing-library/react-native';
import { KycFormField } from './KycFormField';

test('in January, the day and month of birth can be chosen before the year', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5) });
  const setText = jest.fn();
  await render(<KycFormField dobField labelText="Date of Birth" inputValue="" setText={setText} />);
  await fireEvent.press(screen.getByRole('button'));
  for (const choice of ['20', 'Aug', '1995', 'Save']) await fireEvent.press(screen.getByText(choice));
  expect(setText).toHaveBeenCalledWith('1995-08-20');
});
