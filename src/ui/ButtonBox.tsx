import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import { type ButtonType, getGradColor } from './buttonGradient';

export interface ButtonBoxProps {
  type?: ButtonType;
  /** The height and the corner radius are in layout units. Without them, the button has its usual size. */
  height?: number;
  borderRadius?: number;
  fullWidth?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The coloured box behind a button's labels. */
export function ButtonBox({ type, height, borderRadius, fullWidth = false, style, children }: ButtonBoxProps) {
  const tall = height ?? normalize(36);
  const box: ViewStyle = {
    borderRadius: borderRadius ?? normalize(10),
    height: tall,
    justifyContent: 'center',
    minWidth: normalize(80),
    overflow: 'hidden',
    // Shares a row with other buttons, and keeps its height in a column.
    ...(fullWidth && { flexShrink: 1, minHeight: tall, width: '100%' }),
  };
  return (
    <LinearGradient colors={getGradColor(type)} style={[box, style]}>
      {children}
    </LinearGradient>
  );
}
