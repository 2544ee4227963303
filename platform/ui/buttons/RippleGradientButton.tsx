import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { GradientFill } from '../GradientFill';
import { DebouncedButton } from './DebouncedButton';
import { DISABLED_GRADIENT } from './loaderButtonStyles';

interface Props {
  customButtonStyle?: StyleProp<ViewStyle>;
  customContentStyle?: StyleProp<ViewStyle>;
  rippleColor?: string;
  onPress?: () => void;
  topColor?: string;
  bottomColor?: string;
  children?: ReactNode;
  disabled?: boolean;
  /** If not set, a disabled button keeps its colours. */
  showDisabledStyle?: boolean;
}

/** A pill-shaped gradient button with any content. Several quick taps count as one. */
export function RippleGradientButton({
  customButtonStyle,
  customContentStyle,
  rippleColor = COLORS.rippleColor,
  onPress,
  topColor = COLORS.gradientButtonTop,
  bottomColor = COLORS.gradientButtonBottom,
  children,
  disabled,
  showDisabledStyle,
}: Props) {
  const colors = disabled && showDisabledStyle ? DISABLED_GRADIENT : ([topColor, bottomColor] as const);
  return (
    <DebouncedButton
      withRipple
      disabled={disabled}
      onPress={onPress}
      rippleColor={rippleColor}
      style={[styles.button, customButtonStyle]}
    >
      <GradientFill colors={colors} />
      <View style={[styles.content, customContentStyle]}>{children}</View>
    </DebouncedButton>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: 120, overflow: 'hidden' },
  content: {
    alignItems: 'center',
    borderRadius: 50,
    flexDirection: 'row',
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
});
