// Only used in the gallery. New screens use `MainButton`.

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
  /** Ignores taps, but looks enabled. */
  inProgress?: boolean;
  loaderColor?: string;
  children?: ReactNode;
}

/** A gradient button with any content, and a spinner at its right end. */
export function CustomGradientButtonWithLoader({
  onButtonPress,
  customButtonContainerStyle,
  gradientArray = GREEN_GRADIENT,
  ...rest
}: Props) {
  const style = [{ opacity: rest.disabled ? 0.35 : 1 }, customButtonContainerStyle];
  return <GradientSurface {...rest} colors={gradientArray} onPress={onButtonPress} style={style} />;
}
