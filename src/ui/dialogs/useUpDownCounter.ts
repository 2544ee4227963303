import { useEffect, useState } from 'react';
import { foregroundTimeout } from '@/device/awakeTime';

const STEP_MS = 1_000;

/** How the count has ended: 1 counting up, -1 counting down, 0 not yet. */
type CountEnd = 0 | 1 | -1;

/**
 * Counts whole seconds, but only while the app is in the foreground, as the end may cost the player money. In both
 * directions the end comes a second after the last number was shown; counting up continues after that.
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
    }, STEP_MS);
  }, [count, upCounter, counterValue]);
  return { count, end };
}
