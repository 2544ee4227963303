import { Text as NativeText, StyleSheet, type TextProps } from 'react-native';
import { FONTS } from './FONTS';

export type { TextProps };

/** The base of all texts: sizes are scaled to the screen, so the system's own font scaling stays out. */
export function Text({ style, ...rest }: TextProps) {
  return <NativeText allowFontScaling={false} {...rest} style={[styles.text, style]} />;
}

const styles = StyleSheet.create({
  text: { fontFamily: FONTS.regular, includeFontPadding: false },
});
