import { useEffect, useRef, useState } from 'react';
import { debouncedFuntion } from '@/platform/core/utils/debouncedFuntion';

/**
 * Ignores a tap that follows the previous one too soon. The waiting time continues across renders, because most taps
 * cause one, and a tap always runs the latest handler.
 */
export function useDebounced<Arguments extends unknown[]>(
  onPress: ((...args: Arguments) => void) | null | undefined,
  waitMs = 2_000,
): (...args: Arguments) => void {
  const latest = useRef(onPress);
  useEffect(() => {
    latest.current = onPress;
  }, [onPress]);
  const [press] = useState(() => debouncedFuntion((...args: Arguments) => latest.current?.(...args), waitMs));
  return press;
}
