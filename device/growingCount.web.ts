import { useDeferredValue } from 'react';
import type { UseGrowingCount } from './growingCount.types';

/**
 * Returns how many entries of a long list to render: at first `initialCount`, so that they appear quickly, then all. A
 * browser can handle input in the middle of the second render, so it needs no smaller steps.
 */
export const useGrowingCount: UseGrowingCount = (initialCount) => {
  // False in the first render. React then renders again with true.
  const isSecondRender = useDeferredValue(true, false);
  return isSecondRender ? Number.POSITIVE_INFINITY : initialCount;
};
