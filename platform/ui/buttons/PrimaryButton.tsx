// Only used in the gallery. New screens use `MainButton`.

import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { dismissKeyboard } from '@/device/keyboard';
import { Text } from '@/platform/core/theme/Text';
import { DebouncedButton } from './DebouncedButton';
import { primaryButtonStyles as styles } from './primaryButtonStyles';

export interface PrimaryButtonProps {
  buttonLabel: string;
  onPress?: () => void;
  /** The button's opacity while it is pressed. */
  opacity?: number;
  customStyle?: StyleProp<ViewStyle>;
  customLabelStyle?: StyleProp<TextStyle>;
  isButtonDisabled?: boolean;
}

/** A purple button for forms: it closes the keyboard before it calls `onPress`. Several quick taps count as one. */
export function PrimaryButton({
  buttonLabel,
  onPress,
  opacity,
  customStyle,
  customLabelStyle,
  isButtonDisabled,
}: PrimaryButtonProps) {
  const press = () => {
    dismissKeyboard();
    onPress?.();
  };
  return (
    <DebouncedButton
      activeOpacity={opacity || 0.5}
      disabled={isButtonDisabled}
      onPress={press}
      style={[styles.button, customStyle, isButtonDisabled && styles.disabled]}
    >
      <Text style={[styles.label, customLabelStyle]}>{buttonLabel}</Text>
    </DebouncedButton>
  );
}
