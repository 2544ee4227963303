import { startTransition, useEffect, useState } from 'react';
import type { UseGrowingCount } from './growingCount.types';

const STEP = 5;

/**
 * Returns how many entries of a long list to render: at first `initialCount`, then a few more at a time. React Native
 * handles no touches while it mounts the result of a render, so each step must be short.
 */
export const useGrowingCount: UseGrowingCount = (initialCount, totalCount) => {
  const [count, setCount] = useState(initialCount);
  useEffect(() => {
    if (count === Number.POSITIVE_INFINITY) return;
    const next = count + STEP;
    startTransition(() => setCount(next < totalCount ? next : Number.POSITIVE_INFINITY));
  }, [count, totalCount]);
  return count;
};
