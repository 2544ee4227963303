import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { GradientFill } from '../GradientFill';
import { OpacitySurface } from '../OpacitySurface';
import type { GradientPair } from './buttonType';
import { GREEN_GRADIENT, loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  showLoader?: boolean;
  gradientArray?: GradientPair;
  /** Takes no presses, but looks enabled. */
  inProgress?: boolean;
  loaderColor?: string;
  children?: ReactNode;
}

export function CustomGradientButtonWithLoader({
  disabled,
  onButtonPress,
  customButtonContainerStyle,
  showLoader,
  gradientArray = GREEN_GRADIENT,
  inProgress,
  loaderColor = COLORS.white,
  children,
}: Props) {
  return (
    <OpacitySurface
      aria-busy={showLoader}
      disabled={disabled || inProgress}
      onPress={onButtonPress}
      style={[styles.button, { opacity: disabled ? 0.35 : 1 }, customButtonContainerStyle]}
    >
      <GradientFill colors={gradientArray} />
      {children}
      {showLoader && <ActivityIndicator size="small" color={loaderColor} style={styles.loader} />}
    </OpacitySurface>
  );
}
