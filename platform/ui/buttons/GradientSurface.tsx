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
  /** Takes no presses, but looks enabled. */
  inProgress?: boolean;
  /** Only shows: a button that must not be pressed meanwhile is disabled by its owner. */
  showLoader?: boolean;
  loaderColor?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** What all the gradient buttons with a loader are made of. */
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
