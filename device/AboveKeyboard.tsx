import { type ReactNode, useEffect, useState } from 'react';
import { Dimensions, Keyboard, type KeyboardMetrics, StyleSheet, View } from 'react-native';
import { system } from './system';

/** Android leaves its own navigation bar out of the keyboard's height. */
const covered = (keyboard?: KeyboardMetrics) => {
  if (!keyboard) return 0;
  return system === 'ios' ? keyboard.height : Math.max(Dimensions.get('screen').height - keyboard.screenY, 0);
};

/** The part of the window that the keyboard leaves free, for what has its place from the lower end. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const [bottom, setBottom] = useState(() => covered(Keyboard.metrics()));
  useEffect(() => {
    const show = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setBottom(covered(endCoordinates)));
    const hide = Keyboard.addListener('keyboardDidHide', () => setBottom(0));
    return () => {
      show.remove();
      hide.remove();
    };
  }, []);
  return <View style={[styles.free, { bottom }]}>{children}</View>;
}

const styles = StyleSheet.create({ free: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
