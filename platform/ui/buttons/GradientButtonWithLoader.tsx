import { ActivityIndicator, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { Text } from '@/platform/core/theme/Text';
import { GradientFill } from '../GradientFill';
import { OpacitySurface } from '../OpacitySurface';
import type { GradientPair } from './buttonType';
import { DISABLED_GRADIENT, GREEN_GRADIENT, loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  buttonLabel: string;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  /** Replaces the label's own look. */
  customLabelStyle?: StyleProp<TextStyle>;
  customDisabledLabelStyle?: StyleProp<TextStyle>;
  showLoader?: boolean;
  disableGradientArray?: GradientPair;
  enabledGradientArray?: GradientPair;
  /** Takes no presses, but looks enabled. */
  inProgress?: boolean;
  loaderColor?: string;
  testID?: string;
}

export function GradientButtonWithLoader({
  disabled,
  buttonLabel,
  onButtonPress,
  customButtonContainerStyle,
  customLabelStyle = styles.label,
  customDisabledLabelStyle,
  showLoader,
  disableGradientArray = DISABLED_GRADIENT,
  enabledGradientArray = GREEN_GRADIENT,
  inProgress,
  loaderColor = COLORS.white,
  testID = 'test',
}: Props) {
  return (
    <OpacitySurface
      aria-busy={showLoader}
      disabled={disabled || inProgress}
      onPress={onButtonPress}
      style={[styles.button, customButtonContainerStyle]}
      testID={testID}
    >
      <GradientFill colors={disabled ? disableGradientArray : enabledGradientArray} />
      <Text style={disabled ? customDisabledLabelStyle : customLabelStyle}>{buttonLabel}</Text>
      {showLoader && <ActivityIndicator size="small" color={loaderColor} style={styles.loader} />}
    </OpacitySurface>
  );
}
