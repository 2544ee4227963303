import { type Ref, useState } from 'react';
import { TextInput as NativeTextInput, type TextInputProps as NativeTextInputProps, StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { composedText, withOurFigures } from './figures';

/** What a `ref` gives: to focus and to clear the field. */
export type TextInputHandle = NativeTextInput;
export type TextInputProps = Omit<NativeTextInputProps, 'onChange'> & { ref?: Ref<TextInputHandle> };

/**
 * The base of text fields: sizes are scaled to the screen, so the system's own font scaling stays out. Whatever figures
 * are typed, a field gives 0 to 9; only a text of several lines, written for people, stays as it is.
 */
export function TextInput({ style, ...rest }: TextInputProps) {
  const { multiline, value, onChangeText } = rest;
  const [composed, setComposed] = useState<string>();
  const figures = !multiline && {
    value: composed && withOurFigures(composed) === value ? composed : value,
    onChange: (event: Parameters<typeof composedText>[0]) => setComposed(composedText(event, rest)),
    onChangeText: (text: string) => onChangeText?.(withOurFigures(text)),
  };
  return <NativeTextInput allowFontScaling={false} {...rest} {...figures} style={[styles.field, style]} />;
}

const styles = StyleSheet.create({
  // Fields show their focus by their frame, not by the browser's ring.
  field: { fontFamily: FONTS.regular, includeFontPadding: false, outlineWidth: 0 },
});
