// Only the gallery shows it: new screens take `MainButton`.

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { GradientPair } from './buttonType';
import { GradientSurface } from './GradientSurface';
import { GREEN_GRADIENT } from './loaderButtonStyles';

interface Props {
  disabled?: boolean;
  onButtonPress?: () => void;
  customButtonContainerStyle?: StyleProp<ViewStyle>;
  showLoader?: boolean;
  gradientArray?: GradientPair;
  inProgress?: boolean;
  loaderColor?: string;
  children?: ReactNode;
}

/** Any content on the gradient. */
export function CustomGradientButtonWithLoader({
  onButtonPress,
  customButtonContainerStyle,
  gradientArray = GREEN_GRADIENT,
  ...rest
}: Props) {
  const style = [{ opacity: rest.disabled ? 0.35 : 1 }, customButtonContainerStyle];
  return <GradientSurface {...rest} colors={gradientArray} onPress={onButtonPress} style={style} />;
}
