// Only the gallery shows it: new screens take `MainButton`.

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { GradientFill } from '../GradientFill';
import { RippleSurface } from '../RippleSurface';
import { type ButtonType, type GradientPair, getStyle } from './buttonType';

interface Props {
  buttonType?: ButtonType;
  /** In place of the kind's own gradient. */
  colors?: GradientPair;
  containerStyle?: StyleProp<ViewStyle>;
  buttonContainer?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress?: () => void;
}

/** A gradient button with any content; every press counts. */
export function GradContainerButton({ buttonType, colors, containerStyle, buttonContainer, children, onPress }: Props) {
  const look = getStyle(buttonType);
  return (
    <RippleSurface onPress={onPress} style={[look.shape, containerStyle, buttonContainer]}>
      <GradientFill colors={colors ?? look.colors} />
      {children}
    </RippleSurface>
  );
}
