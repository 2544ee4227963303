import { useEffect, useEffectEvent } from 'react';
import { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import type { Refusal } from '../AddCashScreenState';

const SPRING = { duration: 500, dampingRatio: 0.5 };

/** Shakes a message at each refusal, to draw attention to text that was already visible. */
export function useShake(refusal: Refusal | undefined, onShaken?: () => void) {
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
