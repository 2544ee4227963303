import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DebouncedButton } from './DebouncedButton';

test('a second quick tap is ignored even if the first one re-rendered the button', () => {
  jest.useFakeTimers();
  const paidOrders: string[] = [];
  const button = (order: string) => (
    <DebouncedButton onPress={() => paidOrders.push(order)}>
      <Text>Pay</Text>
    </DebouncedButton>
  );
  const press = () => fireEvent.press(screen.getByText('Pay'));
  render(button('first'));
  press();
  screen.rerender(button('second'));
  press();
  expect(paidOrders).toEqual(['first']);
  jest.advanceTimersByTime(2_000);
  press();
  expect(paidOrders).toEqual(['first', 'second']);
  jest.useRealTimers();
});
