import type { Ref } from 'react';
import { TextInput as NativeTextInput, type TextInputProps as NativeTextInputProps, StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';

/** What a `ref` gives: to focus and to clear the field. */
export type TextInputHandle = NativeTextInput;
export type TextInputProps = NativeTextInputProps & { ref?: Ref<TextInputHandle> };

/** The base of text fields: sizes are scaled to the screen, so the system's own font scaling stays out. */
export function TextInput({ style, ...rest }: TextInputProps) {
  return <NativeTextInput allowFontScaling={false} {...rest} style={[styles.field, style]} />;
}

const styles = StyleSheet.create({
  // Fields show their focus by their frame, not by the browser's ring.
  field: { fontFamily: FONTS.regular, includeFontPadding: false, outlineWidth: 0 },
});
