// Only used in the gallery. New screens use `MainButton`.

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { GradientFill } from '../GradientFill';
import { RippleSurface } from '../RippleSurface';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';

interface Props {
  buttonType?: ButtonType;
  /** Replaces the gradient of the button type. */
  colors?: GradientPair;
  containerStyle?: StyleProp<ViewStyle>;
  /** Has priority over `containerStyle`. */
  buttonContainer?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress?: () => void;
}

/** A gradient button with any content. Each of several quick taps calls `onPress`. */
export function GradContainerButton({ buttonType, colors, containerStyle, buttonContainer, children, onPress }: Props) {
  const typeStyle = getStyle(buttonType);
  return (
    <RippleSurface onPress={onPress} style={[typeStyle.shape, containerStyle, buttonContainer]}>
      <GradientFill colors={colors ?? typeStyle.colors} />
      {children}
    </RippleSurface>
  );
}
