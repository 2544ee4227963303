import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { typedAmount } from '@/platform/core/utils/amounts';
import { AmountField } from './AmountField';

// Use the real component, which sends the text and the selection to the native field.
jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const { Commands }: { Commands: { setTextAndSelection: (...what: unknown[]) => void } } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent',
);

function Form({ onAmount }: { onAmount: (amount: string) => void }) {
  const [amount, setAmount] = useState('');
  const type = (text: string) => {
    const next = typedAmount(text) ?? amount;
    setAmount(next);
    onAmount(next);
  };
  return <AmountField aria-label="Amount" value={amount} onChangeText={type} />;
}

test.each([
  ['the first digit is deleted', ['1000', '000'], '000', '0'],
  ['the first digit is replaced', ['1000', '000', '2000'], '2000', '2000'],
  ['a letter is rejected', ['1000', '000', '0x00'], '000', '0'],
  ['the first digit of an amount with paise is deleted', ['1000.50', '000.50'], '000.50', '0.50'],
  ['a leading zero is deleted', ['0500', '500'], '500', '500'],
  ['an amount is pasted', ['0500', '₹ 1,200'], '1200', '1200'],
])('when %s, the field keeps leading zeros, but the amount has none', (_what, texts, shown, amount) => {
  const onAmount = jest.fn();
  render(<Form onAmount={onAmount} />);
  const field = () => screen.getByLabelText('Amount');
  for (const text of texts) fireEvent.changeText(field(), text);
  expect(field().props.value).toBe(shown);
  expect(onAmount).toHaveBeenLastCalledWith(amount);
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe(amount);
});

test.each(['.', 'Rs. 60'])('on a phone, the suggested amount is selected again after "%s" was rejected', (text) => {
  const setText = jest.spyOn(Commands, 'setTextAndSelection').mockImplementation(() => {});
  render(<AmountField aria-label="Amount" isProposed value="25" onChangeText={() => {}} />);
  const field = screen.getByLabelText('Amount');
  fireEvent(field, 'focus', {});
  fireEvent(field, 'change', { nativeEvent: { text, eventCount: 1 } });
  const calls = setText.mock.calls.map(([, ...what]) => what);
  expect(calls.slice(-2)).toEqual([
    [1, '25', -1, -1],
    [1, null, 0, 2],
  ]);
});
