import type { ReactNode, Ref } from 'react';
import { type AccessibilityRole, StyleSheet, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';
import { guardPress } from '@/device/doubleTap';
import { removableLabel } from '@/device/screenReader';
import { inBrowser } from '@/device/system';

export interface TouchableViewProps extends Omit<TouchableOpacityProps, 'hitSlop' | 'role' | 'onPress'> {
  children?: ReactNode;
  ref?: Ref<View>;
  /** Called without the touch event, so that a function with an optional parameter doesn't receive it as the value. */
  onPress?: () => void;
  role?: AccessibilityRole;
  hitSlop?: { readonly left?: number; readonly right?: number; readonly top?: number; readonly bottom?: number };
}

export function TouchableView({ children, hitSlop, role = 'button', onPress, ...rest }: TouchableViewProps) {
  // On phones, TouchableOpacity passes on `accessibilityRole`, but not `role`.
  return (
    <TouchableOpacity
      accessibilityRole={role}
      activeOpacity={0.5}
      hitSlop={hitSlop}
      {...rest}
      // If a label becomes undefined, Android goes on reading the old one. This makes it empty instead.
      aria-label={removableLabel(rest['aria-label'])}
      // Ignores the second tap of a double tap if the first one hit something else, such as a sheet that has closed.
      onPress={guardPress(onPress)}
    >
      {hitSlop && inBrowser && <TouchMargin {...hitSlop} />}
      {children}
    </TouchableOpacity>
  );
}

/** Browsers ignore `hitSlop`, so this invisible view extends beyond the button's edges and receives the taps there. */
function TouchMargin({ left = 0, right = 0, top = 0, bottom = 0 }: NonNullable<TouchableViewProps['hitSlop']>) {
  return <View style={[styles.margin, { left: -left, right: -right, top: -top, bottom: -bottom }]} />;
}

const styles = StyleSheet.create({ margin: { position: 'absolute' } });
