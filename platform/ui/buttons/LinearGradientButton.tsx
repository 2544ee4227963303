import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { RippleSurface } from '../RippleSurface';
import type { GradientPair } from './buttonType';

interface Props {
  colors: GradientPair;
  text: string;
  textStyle?: StyleProp<TextStyle>;
  /** Padding and size of the gradient around the text. */
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A pill-shaped button with a gradient. Each of several quick taps calls `onPress`. */
export function LinearGradientButton({ colors, text, textStyle, containerStyle, onPress }: Props) {
  return (
    <RippleSurface onPress={onPress} style={styles.pill}>
      <LinearGradient colors={colors} style={containerStyle}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={[textStyle, styles.label]}>
          {text}
        </TXText>
      </LinearGradient>
    </RippleSurface>
  );
}

const styles = StyleSheet.create({
  pill: { borderRadius: 80, overflow: 'hidden' },
  label: { textAlign: 'center' },
});
