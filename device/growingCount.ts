import { startTransition, useEffect, useState } from 'react';
import type { UseGrowingCount } from './growingCount.types';

const STEP = 5;

/** React Native mounts a render's result in one go and handles no touches meanwhile, so add only a few at a time. */
export const useGrowingCount: UseGrowingCount = (first, whole) => {
  const [count, setCount] = useState(first);
  useEffect(() => {
    if (count === Number.POSITIVE_INFINITY) return;
    const next = count + STEP;
    startTransition(() => setCount(next < whole ? next : Number.POSITIVE_INFINITY));
  }, [count, whole]);
  return count;
};
