import { useEffect, useState } from 'react';

const STEP_MS = 1_000;

/** How a count has ended: 1 upwards, -1 downwards, 0 not yet. */
type CountEnd = 0 | 1 | -1;

/** Counts whole seconds. Both ways end a second after the last number was shown; upwards it goes on after that. */
export function useUpDownCounter(counterValue: number, upCounter = false): { count: number; end: CountEnd } {
  const [count, setCount] = useState(upCounter ? 0 : counterValue);
  const [end, setEnd] = useState<CountEnd>(0);
  useEffect(() => {
    if (!upCounter && count < 0) return;
    const step = setTimeout(() => {
      setCount(count + (upCounter ? 1 : -1));
      if (upCounter && count >= counterValue) setEnd(1);
      if (!upCounter && count <= 0) setEnd(-1);
    }, STEP_MS);
    return () => clearTimeout(step);
  }, [count, upCounter, counterValue]);
  return { count, end };
}
