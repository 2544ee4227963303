import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { typedAmount } from '@/platform/core/utils/amounts';
import { AmountField } from './AmountField';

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
