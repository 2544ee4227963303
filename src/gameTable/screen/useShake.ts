import { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';

/** Each shake starts from rest, whatever still moves. */
export function useShake(angles: readonly number[], durationMs: number) {
  const angle = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const shake = () => {
    angle.set(0);
    angle.set(withSequence(...angles.map((to) => withTiming(to, { duration: durationMs / angles.length }))));
  };
  return { style, shake };
}
