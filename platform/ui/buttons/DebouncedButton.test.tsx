import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DebouncedButton } from './DebouncedButton';

test('a second quick tap is ignored even if the first one re-rendered the button', () => {
  jest.useFakeTimers();
  const paid: string[] = [];
  const button = (order: string) => (
    <DebouncedButton onPress={() => paid.push(order)}>
      <Text>Pay</Text>
    </DebouncedButton>
  );
  const press = () => fireEvent.press(screen.getByText('Pay'));
  render(button('first'));
  press();
  screen.rerender(button('second'));
  press();
  expect(paid).toEqual(['first']);
  jest.advanceTimersByTime(2_000);
  press();
  expect(paid).toEqual(['first', 'second']);
  jest.useRealTimers();
});
