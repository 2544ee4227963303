import { Text as NativeText, StyleSheet, type TextProps } from 'react-native';
import { Announced } from '@/device/screenReader';
import { FONTS } from './FONTS';

export type { TextProps };

/** The base of the platform's texts. Sizes are already scaled to the screen, so the system's font scaling is off. */
export function Text({ style, ...rest }: TextProps) {
  const text = <NativeText allowFontScaling={false} {...rest} style={[styles.text, style]} />;
  // Screen readers on phones don't read new texts automatically, not even alerts.
  if (rest.role !== 'alert' && rest.role !== 'status') return text;
  return (
    <>
      {text}
      <Announced>{rest.children}</Announced>
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontFamily: FONTS.regular, includeFontPadding: false },
});
