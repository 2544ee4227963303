// Only used in the gallery. New screens use `MainButton`.

import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '@/platform/core/theme/Text';
import { THEME } from '@/platform/core/theme/THEME';
import { GradientSurface } from './GradientSurface';
import { loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  buttonLabel: string;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  customLabelStyle?: StyleProp<TextStyle>;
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
    <GradientSurface
      colors={THEME.mainAction}
      disabled={disabled}
      onPress={onButtonPress}
      showLoader={showLoader}
      style={[customButtonContainerStyle, { opacity: disabled ? 0.3 : 1 }]}
    >
      <Text style={[styles.label, customLabelStyle]}>{buttonLabel}</Text>
      {rightComponent}
    </GradientSurface>
  );
}
