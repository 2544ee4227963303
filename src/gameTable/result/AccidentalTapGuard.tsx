import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { guardPress } from '@/device/doubleTap';

/** The time a player needs to read the buttons. */
const READ_MS = 1_000;

interface Props {
  /** What the buttons offer. When it changes, the player gets the time to read them again. */
  text?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Wraps buttons that move money and appear unasked, where the player may just have been tapping something else, such as
 * the die. They are dimmed and ignore taps until there was time to read them.
 */
export function AccidentalTapGuard({ text = '', style, children }: Props) {
  const [readText, setReadText] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setReadText(text), READ_MS);
    return () => clearTimeout(timer);
  }, [text]);
  const isUnread = readText !== text;
  return (
    <View collapsable={false} style={[style, isUnread && styles.unread]} {...(isUnread && IGNORE_PRESS_KEYS)}>
      {children}
      {/*
       * Covers the buttons and catches taps that come too early. `guardPress` is needed although nothing is pressed: it
       * ties a double tap to the cover, so the second tap cannot press a button. The cover stays mounted and only lets
       * later taps through: if it were removed during a touch, a browser would press the button underneath when the
       * finger lifts.
       */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onTouchStart={guardPress(() => {})}
        onTouchEnd={(event) => event.preventDefault()}
        style={[StyleSheet.absoluteFill, !isUnread && styles.letsTapsThrough]}
      />
    </View>
  );
}

/** In a browser, the keyboard can press buttons that are covered. Tab still moves the focus to them. */
const IGNORE_PRESS_KEYS = {
  onKeyDownCapture: (event: Pick<KeyboardEvent, 'key' | 'preventDefault' | 'stopPropagation'>) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
  },
};

const styles = StyleSheet.create({
  unread: { opacity: 0.5 },
  letsTapsThrough: { pointerEvents: 'none' },
});
