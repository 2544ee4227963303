import { startTransition, useEffect, useState } from 'react';
import type { UseGrowingCount } from './growingCount.types';

const STEP = 5;

/** A phone builds what is drawn at one go without a pause, and takes no touch meanwhile: so a few at a time. */
export const useGrowingCount: UseGrowingCount = (first, whole) => {
  const [count, setCount] = useState(first);
  useEffect(() => {
    if (count === Number.POSITIVE_INFINITY) return;
    const next = count + STEP;
    startTransition(() => setCount(next < whole ? next : Number.POSITIVE_INFINITY));
  }, [count, whole]);
  return count;
};
