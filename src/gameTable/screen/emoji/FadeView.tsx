import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { css } from 'react-native-reanimated';

interface FadeViewProps {
  isVisible: boolean;
  /** How long it takes to come and to go. */
  inMs: number;
  outMs: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Fades its content in and out. What is gone is no longer there. */
export function FadeView({ isVisible, inMs, outMs, style, children }: FadeViewProps) {
  const [isThere, setIsThere] = useState(isVisible);
  if (isVisible && !isThere) setIsThere(true);
  useEffect(() => {
    if (isVisible) return;
    const timer = setTimeout(() => setIsThere(false), outMs);
    return () => clearTimeout(timer);
  }, [isVisible, outMs]);
  if (!isThere) return null;
  const fade = isVisible ? motion.in : motion.out;
  return (
    <Animated.View
      pointerEvents={isVisible ? 'box-none' : 'none'}
      style={[style, fade, { animationDuration: isVisible ? inMs : outMs }]}
    >
      {children}
    </Animated.View>
  );
}

const motion = css.create({
  in: { animationFillMode: 'both', animationName: { from: { opacity: 0 }, to: { opacity: 1 } } },
  out: { animationFillMode: 'both', animationName: { from: { opacity: 1 }, to: { opacity: 0 } } },
});
