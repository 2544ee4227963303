import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

/** Returns a `style` for a view, and `shake`, which rotates the view to each angle (in degrees) in turn. */
export function useShake(angles: readonly number[], durationMs: number) {
  const angle = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const shake = () => {
    angle.set(0);
    angle.set(withSequence(...angles.map((target) => withTiming(target, { duration: durationMs / angles.length }))));
  };
  return { style, shake };
}
