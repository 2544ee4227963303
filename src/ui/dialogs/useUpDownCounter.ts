import { useEffect, useState } from 'react';
import { foregroundTimeout } from '@/device/awakeTime';

const SECOND_MS = 1_000;

/** 0 while the count is running, then 1 if it counted up, or -1 if it counted down. */
type CountEnd = 0 | 1 | -1;

/**
 * Counts whole seconds up to a value, or down from it. Time in the background doesn't count, because the end may cost
 * the player money, for example by giving up a match. The last number is shown for a second before the count ends.
 * Counting up, which no dialog uses at present, continues after that.
 */
export function useUpDownCounter(counterValue: number, upCounter = false): { count: number; end: CountEnd } {
  const [count, setCount] = useState(upCounter ? 0 : counterValue);
  const [end, setEnd] = useState<CountEnd>(0);
  useEffect(() => {
    if (!upCounter && count < 0) return;
    return foregroundTimeout(() => {
      setCount(count + (upCounter ? 1 : -1));
      if (upCounter && count >= counterValue) setEnd(1);
      if (!upCounter && count <= 0) setEnd(-1);
    }, SECOND_MS);
  }, [count, upCounter, counterValue]);
  return { count, end };
}
