import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { GradientFill } from '../GradientFill';
import { OpacitySurface } from '../OpacitySurface';
import type { GradientPair } from './buttonType';
import { loaderButtonStyles as styles } from './loaderButtonStyles';

interface GradientSurfaceProps {
  colors: GradientPair;
  disabled?: boolean;
  /** Ignores taps, but looks enabled. */
  inProgress?: boolean;
  /** Only shows the spinner. To prevent taps as well, set `disabled` or `inProgress`. */
  showLoader?: boolean;
  loaderColor?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** What several gradient buttons share: the background, the spinner and the touch handling. */
export function GradientSurface({
  colors,
  disabled,
  inProgress,
  showLoader,
  loaderColor = COLORS.white,
  onPress,
  style,
  testID,
  children,
}: GradientSurfaceProps) {
  return (
    <OpacitySurface
      aria-busy={showLoader}
      disabled={disabled || inProgress}
      onPress={onPress}
      style={[styles.button, style]}
      testID={testID}
    >
      <GradientFill colors={colors} />
      {children}
      {showLoader && <ActivityIndicator size="small" color={loaderColor} style={styles.loader} />}
    </OpacitySurface>
  );
}
