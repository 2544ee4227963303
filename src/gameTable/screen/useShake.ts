import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

/**
 * Shakes a view to draw attention to it. Apply the returned `style` to the view; `shake` then rotates it to each of the
 * angles (in degrees) in turn, and restarts if it is still running.
 */
export function useShake(angles: readonly number[], durationMs: number) {
  const angle = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const shake = () => {
    angle.set(0);
    angle.set(withSequence(...angles.map((target) => withTiming(target, { duration: durationMs / angles.length }))));
  };
  return { style, shake };
}
