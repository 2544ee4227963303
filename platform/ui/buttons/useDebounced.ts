import { useEffect, useRef, useState } from 'react';
import { debouncedFuntion } from '@/platform/core/utils/debouncedFuntion';

const QUIET_MS = 2_000;

/**
 * Drops a press that follows the one before it too soon. The quiet time outlives redraws, since a press mostly causes
 * one, and a press always runs the newest handler.
 */
export function useDebounced<Arguments extends unknown[]>(
  onPress: ((...given: Arguments) => void) | null | undefined,
): (...given: Arguments) => void {
  const newest = useRef(onPress);
  useEffect(() => {
    newest.current = onPress;
  }, [onPress]);
  const [press] = useState(() => debouncedFuntion((...given: Arguments) => newest.current?.(...given), QUIET_MS));
  return press;
}
