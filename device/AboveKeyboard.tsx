import { type ReactNode, useEffect, useState } from 'react';
import { Dimensions, Keyboard, type KeyboardMetrics, StyleSheet, View } from 'react-native';
import { system } from './system';

/** On Android, the reported keyboard height leaves out the navigation bar. */
const coveredHeight = (keyboard?: KeyboardMetrics) => {
  if (!keyboard) return 0;
  return system === 'ios' ? keyboard.height : Math.max(Dimensions.get('screen').height - keyboard.screenY, 0);
};

/** Fills the part of the window above the keyboard, for messages at its bottom, such as toasts. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const [bottom, setBottom] = useState(() => coveredHeight(Keyboard.metrics()));
  useEffect(() => {
    const show = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setBottom(coveredHeight(endCoordinates)),
    );
    const hide = Keyboard.addListener('keyboardDidHide', () => setBottom(0));
    return () => {
      show.remove();
      hide.remove();
    };
  }, []);
  return <View style={[styles.area, { bottom }]}>{children}</View>;
}

const styles = StyleSheet.create({ area: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
