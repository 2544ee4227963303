// Only used in the gallery. New screens use `MainButton`.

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
  /** Makes the button white. The caller then sets the label's colour. */
  isPrivate?: boolean;
  testID?: string;
}

/** A green gradient button with a text. */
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
