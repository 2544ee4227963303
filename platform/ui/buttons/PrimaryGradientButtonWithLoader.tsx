import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { Text } from '@/platform/core/theme/Text';
import { THEME } from '@/platform/core/theme/THEME';
import { GradientFill } from '../GradientFill';
import { OpacitySurface } from '../OpacitySurface';
import { loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  buttonLabel: string;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  customLabelStyle?: StyleProp<TextStyle>;
  /** Only shows: a button that must not be pressed meanwhile is disabled by its owner. */
  showLoader?: boolean;
  rightComponent?: ReactNode;
}

export function PrimaryGradientButtonWithLoader({
  disabled,
  buttonLabel,
  onButtonPress,
  customButtonContainerStyle,
  customLabelStyle,
  showLoader,
  rightComponent,
}: Props) {
  return (
    <OpacitySurface
      aria-busy={showLoader}
      disabled={disabled}
      onPress={onButtonPress}
      style={[styles.button, customButtonContainerStyle, { opacity: disabled ? 0.3 : 1 }]}
    >
      <GradientFill colors={THEME.mainAction} />
      <Text style={[styles.label, customLabelStyle]}>{buttonLabel}</Text>
      {rightComponent}
      {showLoader && <ActivityIndicator size="small" color={COLORS.white} style={styles.loader} />}
    </OpacitySurface>
  );
}
