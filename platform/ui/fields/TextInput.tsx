import { type Ref, useState } from 'react';
import { TextInput as NativeTextInput, type TextInputProps as NativeTextInputProps, StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { composedText, keepCursor, toAsciiDigits } from './digits';

/** The value of a `ref`, to focus or clear the field. */
export type TextInputHandle = NativeTextInput;
export type TextInputProps = Omit<NativeTextInputProps, 'onChange'> & { ref?: Ref<TextInputHandle> };

/**
 * The base of all text fields. Sizes are already scaled to the screen, so the system's font scaling is disabled. Digits
 * of Indian scripts are reported as 0 to 9, except in multi-line fields, whose text only people read.
 */
export function TextInput({ style, ...rest }: TextInputProps) {
  const { multiline, value, onChangeText } = rest;
  // Set while the field must keep showing what was typed, although `onChangeText` got the converted digits.
  const [composed, setComposed] = useState<string>();
  const digitProps = !multiline && {
    value: composed && toAsciiDigits(composed) === value ? composed : value,
    onChange: (event: Parameters<typeof composedText>[0]) => {
      keepCursor(event, rest);
      setComposed(composedText(event, rest));
    },
    onChangeText: (text: string) => onChangeText?.(toAsciiDigits(text)),
  };
  return <NativeTextInput allowFontScaling={false} {...rest} {...digitProps} style={[styles.field, style]} />;
}

const styles = StyleSheet.create({
  // Fields show their focus with the frame, so the browser's outline is hidden.
  field: { fontFamily: FONTS.regular, includeFontPadding: false, outlineWidth: 0 },
});
