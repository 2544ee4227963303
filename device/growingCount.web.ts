import { useDeferredValue } from 'react';
import type { UseGrowingCount } from './growingCount.types';

/** Adds all other entries at once, in a second render: browsers can handle input in the middle of it. */
export const useGrowingCount: UseGrowingCount = (initialCount) => {
  // False in the first render. React then renders again with true.
  const isSecondRender = useDeferredValue(true, false);
  return isSecondRender ? Number.POSITIVE_INFINITY : initialCount;
};
