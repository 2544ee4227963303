import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import { type ButtonType, getGradColor } from './buttonGradient';

export interface ButtonBoxProps {
  type?: ButtonType;
  /** Already scaled to the screen, like the radius: `normalize(40)`. */
  height?: number;
  borderRadius?: number;
  /** Fills the width, or shares it equally with other such buttons in a row. */
  fullWidth?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The box behind the labels of `Button` and `ButtonIcon`, with a colour gradient. */
export function ButtonBox({ type, height, borderRadius, fullWidth = false, style, children }: ButtonBoxProps) {
  const boxHeight = height ?? normalize(36);
  const box: ViewStyle = {
    borderRadius: borderRadius ?? normalize(10),
    height: boxHeight,
    justifyContent: 'center',
    minWidth: normalize(80),
    overflow: 'hidden',
    // In a column, `flexShrink` would reduce the height, so that needs a minimum.
    ...(fullWidth && { flexShrink: 1, minHeight: boxHeight, width: '100%' }),
  };
  return (
    <LinearGradient colors={getGradColor(type)} style={[box, style]}>
      {children}
    </LinearGradient>
  );
}
