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
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A pill-shaped button. Quick repeated taps all count. */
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
