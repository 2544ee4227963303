/*
 * Keeps content mounted just long enough to fade out: `isVisible` picks the keyframes, and a timer
 * as long as the fade-out then removes the children.
 */
import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';

interface FadeViewProps {
  isVisible: boolean;
  fadeInMs: number;
  fadeOutMs: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Fades its content in and out, and unmounts it once it is invisible. */
export function FadeView({ isVisible, fadeInMs, fadeOutMs, style, children }: FadeViewProps) {
  const [isMounted, setIsMounted] = useState(isVisible);
  // Set during render rather than in an effect, so that React renders again at once and doesn't
  // first commit an empty result.
  if (isVisible && !isMounted) setIsMounted(true);
  useEffect(() => {
    if (isVisible) return;
    const timer = setTimeout(() => setIsMounted(false), fadeOutMs);
    // Runs when the content is shown again before the fade-out ends, or when this view unmounts,
    // and drops the pending removal.
    return () => clearTimeout(timer);
  }, [isVisible, fadeOutMs]);
  if (!isMounted) return null;
  return (
    <AnimatedView
      pointerEvents={isVisible ? 'box-none' : 'none'}
      motion={{
        animationDuration: isVisible ? fadeInMs : fadeOutMs,
        animationFillMode: 'both',
        animationName: isVisible ? FADE_IN : FADE_OUT,
      }}
      style={style}
    >
      {children}
    </AnimatedView>
  );
}

const FADE_IN = keyframes({ from: { opacity: 0 }, to: { opacity: 1 } });
const FADE_OUT = keyframes({ from: { opacity: 1 }, to: { opacity: 0 } });
