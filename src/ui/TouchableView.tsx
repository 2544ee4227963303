import type { ReactNode } from 'react';
import { type AccessibilityRole, StyleSheet, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';
import { guardPress } from '@/device/doubleTap';
import { removableLabel } from '@/device/screenReader';
import { inBrowser } from '@/device/system';

export interface TouchableViewProps extends Omit<TouchableOpacityProps, 'hitSlop' | 'role' | 'onPress'> {
  children?: ReactNode;
  /** Called without the touch event, as the function may have optional parameters of its own. */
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
      aria-label={removableLabel(rest['aria-label'])}
      onPress={guardPress(onPress)}
    >
      {hitSlop && inBrowser && <TouchMargin {...hitSlop} />}
      {children}
    </TouchableOpacity>
  );
}

/** In browsers, touch areas have no hit slop: an empty view that extends beyond the edges catches the touches there. */
function TouchMargin({ left = 0, right = 0, top = 0, bottom = 0 }: NonNullable<TouchableViewProps['hitSlop']>) {
  return <View style={[styles.margin, { left: -left, right: -right, top: -top, bottom: -bottom }]} />;
}

const styles = StyleSheet.create({ margin: { position: 'absolute' } });
