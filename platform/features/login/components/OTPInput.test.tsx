import { fireEvent, render, screen } from '@testing-library/react-native';
import { OTPInput } from './OTPInput';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

test.each([
  ['after the phone has removed the old one', ['1234', '12345', '56', '567', '5678']],
  ['before the phone has removed the old one', ['1234', '12345', '123456', '1234567', '12345678']],
  ['while the phone removes the old one', ['1234', '12345', '123456', '567', '5678']],
])('the code 5678 replaces a wrong one, even if it is typed %s', (_when, texts) => {
  const onOTPEntered = jest.fn();
  render(<OTPInput label="Code" isWrong onSubmit={() => {}} onOTPEntered={onOTPEntered} />);
  for (const text of texts) fireEvent.changeText(screen.getByLabelText('Code'), text);
  expect(onOTPEntered.mock.calls.map(([code]) => code)).toEqual(['1234', '5', '56', '567', '5678']);
});
