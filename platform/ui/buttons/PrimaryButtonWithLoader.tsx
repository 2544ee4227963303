// Only used in the gallery. New screens use `MainButton`.

import { ActivityIndicator, StyleSheet } from 'react-native';
import { dismissKeyboard } from '@/device/keyboard';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { Text } from '@/platform/core/theme/Text';
import { OpacitySurface } from '../OpacitySurface';
import type { PrimaryButtonProps } from './PrimaryButton';
import { primaryButtonStyles as styles } from './primaryButtonStyles';

interface Props extends PrimaryButtonProps {
  loaderColor?: string;
  /** Only shows the spinner. To prevent taps as well, disable the button. */
  showLoader?: boolean;
}

/** Like `PrimaryButton`, but with a spinner, and each of several quick taps calls `onPress`. */
export function PrimaryButtonWithLoader({
  buttonLabel,
  onPress,
  opacity,
  customStyle,
  customLabelStyle,
  isButtonDisabled,
  loaderColor = COLORS.white,
  showLoader,
}: Props) {
  const press = () => {
    dismissKeyboard();
    onPress?.();
  };
  return (
    <OpacitySurface
      activeOpacity={opacity || 0.5}
      aria-busy={showLoader}
      disabled={isButtonDisabled}
      onPress={press}
      style={[styles.button, customStyle, isButtonDisabled && styles.disabled]}
    >
      <Text style={[styles.label, customLabelStyle]}>{buttonLabel}</Text>
      {showLoader && <ActivityIndicator size="small" color={loaderColor} style={loaderStyles.loader} />}
    </OpacitySurface>
  );
}

const loaderStyles = StyleSheet.create({
  loader: { position: 'absolute', right: normalize(20) },
});
