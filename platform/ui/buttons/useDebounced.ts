import { useEffect, useRef, useState } from 'react';
import { debouncedFuntion } from '@/platform/core/utils/debouncedFuntion';

/**
 * Returns a press handler that ignores taps within `waitMs` of the previous one, even if the component has re-rendered
 * in between. It always calls the latest `onPress`.
 */
export function useDebounced<Arguments extends unknown[]>(
  onPress: ((...args: Arguments) => void) | null | undefined,
  waitMs = 2_000,
): (...args: Arguments) => void {
  const latestOnPress = useRef(onPress);
  useEffect(() => {
    latestOnPress.current = onPress;
  }, [onPress]);
  const [press] = useState(() => debouncedFuntion((...args: Arguments) => latestOnPress.current?.(...args), waitMs));
  return press;
}
