import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';
import { typedAmount } from '@/platform/core/utils/amounts';
import { AmountField } from './AmountField';
import { TextInput, type TextInputHandle } from './TextInput';

// Use the real component, which sends the text and the selection to the native field.
jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const { Commands }: { Commands: { setTextAndSelection: (...args: unknown[]) => void } } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent',
);

function Form({ onAmount }: { onAmount: (amount: string) => void }) {
  const [amount, setAmount] = useState('');
  const changeText = (text: string) => {
    const nextAmount = typedAmount(text) ?? amount;
    setAmount(nextAmount);
    onAmount(nextAmount);
  };
  return <AmountField aria-label="Amount" value={amount} onChangeText={changeText} />;
}

test.each([
  ['the first digit is deleted', ['1000', '000'], '000', '0'],
  ['the first digit is replaced', ['1000', '000', '2000'], '2000', '2000'],
  ['a letter is typed', ['1000', '000', '0x00'], '000', '0'],
  ['the first digit of an amount with paise is deleted', ['1000.50', '000.50'], '000.50', '0.50'],
  ['a leading zero is deleted', ['0500', '500'], '500', '500'],
  ['an amount with a currency sign is pasted', ['0500', '₹ 1,200'], '1200', '1200'],
])(
  'when %s (%j), the field shows "%s" until it loses the focus, and the amount is "%s"',
  (_when, typedTexts, shownText, amount) => {
    const onAmount = jest.fn();
    render(<Form onAmount={onAmount} />);
    const field = () => screen.getByLabelText('Amount');
    for (const text of typedTexts) fireEvent.changeText(field(), text);
    expect(field().props.value).toBe(shownText);
    expect(onAmount).toHaveBeenLastCalledWith(amount);
    fireEvent(field(), 'blur');
    expect(field().props.value).toBe(amount);
  },
);

test.each(['.', 'Rs. 60'])(
  'on a phone, "%s" is rejected as it is not an amount, and the suggested amount is selected again',
  (text) => {
    const setText = jest.spyOn(Commands, 'setTextAndSelection').mockImplementation(() => {});
    render(<AmountField aria-label="Amount" isProposed value="25" onChangeText={() => {}} />);
    const field = screen.getByLabelText('Amount');
    fireEvent(field, 'focus', {});
    fireEvent(field, 'change', { nativeEvent: { text, eventCount: 1 } });
    // The field's event count, the text (null keeps it), and the start and end of the selection (-1 keeps it).
    const updates = setText.mock.calls.map(([_field, ...update]) => update);
    expect(updates.slice(-2)).toEqual([
      [1, '25', -1, -1],
      [1, null, 0, 2],
    ]);
  },
);

test.each([
  // "|" marks the cursor: in the text as typed, and in the text as the field formats it.
  ['Backspace behind a space', '4119|2345', '4119| 2345'],
  ['a digit at the end of a group', '41117| 2345 678', '4111 7|234 5678'],
])('on a phone, the cursor stays in its place after %s', (_key, typed, formatted) => {
  const setText = jest.spyOn(Commands, 'setTextAndSelection').mockImplementation(() => {});
  const input = createRef<TextInputHandle>();
  render(<TextInput ref={input} aria-label="Card number" value={formatted.replace('|', '')} />);
  const nativeEvent = { text: typed.replace('|', ''), eventCount: 1, selection: { start: typed.indexOf('|') } };
  fireEvent(screen.getByLabelText('Card number'), 'change', { target: input.current, nativeEvent });
  const cursor = formatted.indexOf('|');
  expect(setText.mock.lastCall?.slice(1)).toEqual([1, null, cursor, cursor]);
});
