import { useEffect, useEffectEvent } from 'react';
import { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import type { Refusal } from '../AddCashScreenState';

const SPRING = { duration: 500, dampingRatio: 0.5 };

/**
 * Returns a style that shakes a message at each new refusal. The text may already be visible, so the player could
 * otherwise overlook that it is the reason. Calls `onShaken` at the end.
 */
export function useShake(refusal: Refusal | undefined, onShaken?: () => void) {
  /** From 0 to 1 during the shake. */
  const progress = useSharedValue(0);
  const notifyShaken = useEffectEvent(() => onShaken?.());
  useEffect(() => {
    if (!refusal) return;
    progress.set(0);
    progress.set(withSpring(1, SPRING));
    const timer = setTimeout(() => notifyShaken(), SPRING.duration);
    return () => clearTimeout(timer);
  }, [refusal, progress]);
  return useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(progress.get(), [0, 0.3, 0.6, 1], [0, 10, -10, 0], 'clamp') }],
  }));
}
