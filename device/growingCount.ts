import { startTransition, useEffect, useState } from 'react';
import type { UseGrowingCount } from './growingCount.types';

const STEP = 5;

/** Only adds a few entries at a time: React Native handles no touches while it mounts the result of a render. */
export const useGrowingCount: UseGrowingCount = (initialCount, totalCount) => {
  const [count, setCount] = useState(initialCount);
  useEffect(() => {
    if (count === Number.POSITIVE_INFINITY) return;
    const next = count + STEP;
    startTransition(() => setCount(next < totalCount ? next : Number.POSITIVE_INFINITY));
  }, [count, totalCount]);
  return count;
};
