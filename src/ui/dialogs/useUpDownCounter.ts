import { useEffect, useState } from 'react';
import { frontTimeout } from '@/device/awakeTime';

const STEP_MS = 1_000;

/** How a count has ended: 1 upwards, -1 downwards, 0 not yet. */
type CountEnd = 0 | 1 | -1;

/**
 * Counts whole seconds, while the app is in front: what follows may cost money. Both ways end a second after the last
 * number was shown; upwards it goes on after that.
 */
export function useUpDownCounter(counterValue: number, upCounter = false): { count: number; end: CountEnd } {
  const [count, setCount] = useState(upCounter ? 0 : counterValue);
  const [end, setEnd] = useState<CountEnd>(0);
  useEffect(() => {
    if (!upCounter && count < 0) return;
    return frontTimeout(() => {
      setCount(count + (upCounter ? 1 : -1));
      if (upCounter && count >= counterValue) setEnd(1);
      if (!upCounter && count <= 0) setEnd(-1);
    }, STEP_MS);
  }, [count, upCounter, counterValue]);
  return { count, end };
}
