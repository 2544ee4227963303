import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export interface SurfaceProps extends Omit<PressableProps, 'children' | 'style'> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A touch surface whose content dims while it is pressed. */
export function OpacitySurface({ activeOpacity = 0.6, style, ...rest }: SurfaceProps & { activeOpacity?: number }) {
  return <Pressable role="button" {...rest} style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]} />;
}
