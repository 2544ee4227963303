import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

/** Each call of `shake` starts from rest, even if the previous one is still running. */
export function useShake(angles: readonly number[], durationMs: number) {
  const angle = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const shake = () => {
    angle.set(0);
    angle.set(withSequence(...angles.map((to) => withTiming(to, { duration: durationMs / angles.length }))));
  };
  return { style, shake };
}
