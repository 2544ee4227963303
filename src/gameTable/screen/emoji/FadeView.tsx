import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';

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
  return (
    <AnimatedView
      pointerEvents={isVisible ? 'box-none' : 'none'}
      motion={{
        animationDuration: isVisible ? inMs : outMs,
        animationFillMode: 'both',
        animationName: isVisible ? COMING : GOING,
      }}
      style={style}
    >
      {children}
    </AnimatedView>
  );
}

const COMING = keyframes({ from: { opacity: 0 }, to: { opacity: 1 } });
const GOING = keyframes({ from: { opacity: 1 }, to: { opacity: 0 } });
