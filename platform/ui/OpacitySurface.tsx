import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { guardPress } from '@/device/doubleTap';
import { removableLabel } from '@/device/screenReader';

export interface SurfaceProps extends Omit<PressableProps, 'children' | 'style' | 'onPress'> {
  children?: ReactNode;
  /** Called without the touch event, so that a function with optional parameters can be passed. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A touchable area whose content dims while it is pressed. */
export function OpacitySurface({
  activeOpacity = 0.6,
  style,
  onPress,
  ...rest
}: SurfaceProps & { activeOpacity?: number }) {
  return (
    <Pressable
      role="button"
      {...rest}
      // Android would keep announcing a label that is removed instead of emptied.
      aria-label={removableLabel(rest['aria-label'])}
      onPress={guardPress(onPress)}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
