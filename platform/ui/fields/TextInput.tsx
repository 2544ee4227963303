import { type Ref, useState } from 'react';
import { TextInput as NativeTextInput, type TextInputProps as NativeTextInputProps, StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { composedText, toAsciiDigits } from './digits';

/** The value of a `ref`, to focus or clear the field. */
export type TextInputHandle = NativeTextInput;
export type TextInputProps = Omit<NativeTextInputProps, 'onChange'> & { ref?: Ref<TextInputHandle> };

/**
 * The base of all text fields. Sizes are already scaled to the screen, so the system's font scaling is disabled. Digits
 * of any script are reported as 0 to 9, except in multi-line texts, which are written for people to read.
 */
export function TextInput({ style, ...rest }: TextInputProps) {
  const { multiline, value, onChangeText } = rest;
  const [composed, setComposed] = useState<string>();
  const digitProps = !multiline && {
    value: composed && toAsciiDigits(composed) === value ? composed : value,
    onChange: (event: Parameters<typeof composedText>[0]) => setComposed(composedText(event, rest)),
    onChangeText: (text: string) => onChangeText?.(toAsciiDigits(text)),
  };
  return <NativeTextInput allowFontScaling={false} {...rest} {...digitProps} style={[styles.field, style]} />;
}

const styles = StyleSheet.create({
  // Fields show their focus with the frame, so the browser's outline is hidden.
  field: { fontFamily: FONTS.regular, includeFontPadding: false, outlineWidth: 0 },
});
