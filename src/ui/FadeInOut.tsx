import { type ReactNode, useEffect } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const FADE_MS = 1000;

interface FadeInOutProps {
  children?: ReactNode;
  /** Each new value makes the children fade in again. */
  changingValue?: unknown;
}

export function FadeInOut({ children, changingValue }: FadeInOutProps) {
  const opacity = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the value itself is not read, only its change counts.
  useEffect(() => {
    opacity.set(0);
    opacity.set(withTiming(1, { duration: FADE_MS }));
  }, [changingValue]);
  return <Animated.View style={style}>{children}</Animated.View>;
}
