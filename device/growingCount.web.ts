import { useDeferredValue } from 'react';
import type { UseGrowingCount } from './growingCount.types';

/** A browser can handle input in the middle of a render, so all other entries are added in one step. */
export const useGrowingCount: UseGrowingCount = (initialCount) => {
  // False in the first render. React then renders again with true.
  const isSecondRender = useDeferredValue(true, false);
  return isSecondRender ? Number.POSITIVE_INFINITY : initialCount;
};
