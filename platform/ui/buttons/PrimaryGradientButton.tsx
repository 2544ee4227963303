// Only the gallery shows it: new screens take `MainButton`.

import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '@/platform/core/theme/Text';
import { GradientSurface } from './GradientSurface';
import { DISABLED_GRADIENT, GREEN_GRADIENT, loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  buttonLabel: string;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  customLabelStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** White; the label's colour is then the caller's. */
  isPrivate?: boolean;
  testID?: string;
}

export function PrimaryGradientButton({
  buttonLabel,
  onButtonPress,
  customButtonContainerStyle,
  customLabelStyle,
  disabled,
  isPrivate,
  testID,
}: Props) {
  const enabledColors = isPrivate ? (['white', 'white'] as const) : GREEN_GRADIENT;
  return (
    <GradientSurface
      colors={disabled ? DISABLED_GRADIENT : enabledColors}
      disabled={disabled}
      onPress={onButtonPress}
      style={customButtonContainerStyle}
      testID={testID}
    >
      <Text style={[styles.label, isPrivate && styles.plain, customLabelStyle]}>{buttonLabel}</Text>
    </GradientSurface>
  );
}
