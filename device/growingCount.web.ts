import { useDeferredValue } from 'react';
import type { UseGrowingCount } from './growingCount.types';

export const useGrowingCount: UseGrowingCount = (first) =>
  useDeferredValue(true, false) ? Number.POSITIVE_INFINITY : first;
