import { type ComponentProps, useState } from 'react';
import { typedAmount, withoutSigns } from '@/platform/core/utils/amounts';
import { TextField } from './TextField';

interface Props extends ComponentProps<typeof TextField> {
  value: string;
  onChangeText: (text: string) => void;
  /** How the digits are shown, when not as they are. */
  write?: (amount: string) => string;
}

/**
 * For an amount, which never begins with a zero. But whoever deletes the 1 of 1000 may be about to write 2000: until it
 * is left, the field shows the zeros that were typed.
 */
export function AmountField({ value, onChangeText, onBlur, write = String, ...field }: Props) {
  const [typed, setTyped] = useState('');
  return (
    <TextField
      {...field}
      // The amount may have been changed elsewhere since.
      value={typedAmount(typed) === typedAmount(value) ? typed : value}
      onChangeText={(text) => {
        if (typedAmount(text) !== undefined) setTyped(write(withoutSigns(text)));
        onChangeText(text);
      }}
      onBlur={(event) => {
        setTyped('');
        onBlur?.(event);
      }}
    />
  );
}
