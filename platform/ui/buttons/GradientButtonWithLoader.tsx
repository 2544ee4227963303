import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '@/platform/core/theme/Text';
import type { GradientPair } from './buttonType';
import { GradientSurface } from './GradientSurface';
import { DISABLED_GRADIENT, GREEN_GRADIENT, loaderButtonStyles as styles } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  buttonLabel: string;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  /** Replaces the label's default style. */
  customLabelStyle?: StyleProp<TextStyle>;
  /** The label's style while disabled. There is no default one. */
  customDisabledLabelStyle?: StyleProp<TextStyle>;
  /** Only shows the spinner. To prevent taps as well, set `disabled` or `inProgress`. */
  showLoader?: boolean;
  disableGradientArray?: GradientPair;
  enabledGradientArray?: GradientPair;
  /** Ignores taps, but looks enabled. */
  inProgress?: boolean;
  loaderColor?: string;
  testID?: string;
}

export function GradientButtonWithLoader({
  buttonLabel,
  onButtonPress,
  customButtonContainerStyle,
  customLabelStyle = styles.label,
  customDisabledLabelStyle,
  disableGradientArray = DISABLED_GRADIENT,
  enabledGradientArray = GREEN_GRADIENT,
  testID = 'test',
  ...rest
}: Props) {
  const { disabled } = rest;
  return (
    <GradientSurface
      {...rest}
      colors={disabled ? disableGradientArray : enabledGradientArray}
      onPress={onButtonPress}
      style={customButtonContainerStyle}
      testID={testID}
    >
      <Text style={disabled ? customDisabledLabelStyle : customLabelStyle}>{buttonLabel}</Text>
    </GradientSurface>
  );
}
