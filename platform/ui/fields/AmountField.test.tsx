import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { typedAmount } from '@/platform/core/utils/amounts';
import { AmountField } from './AmountField';

// The real one, which tells the phone what to write and to select.
jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const { Commands }: { Commands: { setTextAndSelection: (...what: unknown[]) => void } } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent',
);

function Form({ tell }: { tell: (amount: string) => void }) {
  const [amount, setAmount] = useState('');
  const type = (text: string) => {
    const next = typedAmount(text) ?? amount;
    setAmount(next);
    tell(next);
  };
  return <AmountField aria-label="Amount" value={amount} onChangeText={type} />;
}

test.each([
  ['the first digit is deleted', ['1000', '000'], '000', '0'],
  ['another takes its place', ['1000', '000', '2000'], '2000', '2000'],
  ['a letter is refused', ['1000', '000', '0x00'], '000', '0'],
  ['there are paise', ['1000.50', '000.50'], '000.50', '0.50'],
  ['zeros are deleted', ['0500', '500'], '500', '500'],
  ['an amount is pasted', ['0500', '₹ 1,200'], '1200', '1200'],
])('while %s, the field keeps its zeros, and the amount has none', (_what, texts, shown, amount) => {
  const tell = jest.fn();
  render(<Form tell={tell} />);
  const field = () => screen.getByLabelText('Amount');
  for (const text of texts) fireEvent.changeText(field(), text);
  expect(field().props.value).toBe(shown);
  expect(tell).toHaveBeenLastCalledWith(amount);
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe(amount);
});

test.each(['.', 'Rs. 60'])('on a phone a refused "%s" leaves the proposed amount to be typed over', (text) => {
  const tell = jest.spyOn(Commands, 'setTextAndSelection').mockImplementation(() => {});
  render(<AmountField aria-label="Amount" isProposed value="25" onChangeText={() => {}} />);
  const field = screen.getByLabelText('Amount');
  fireEvent(field, 'focus', {});
  fireEvent(field, 'change', { nativeEvent: { text, eventCount: 1 } });
  const told = tell.mock.calls.map(([, ...what]) => what);
  expect(told.slice(-2)).toEqual([
    [1, '25', -1, -1],
    [1, null, 0, 2],
  ]);
});
