import { useEffect, useState } from 'react';

/** Whether `durationMs` has passed since the component was mounted, or since the value of `restart` last changed. */
export function useElapsed(durationMs: number, restart?: unknown): boolean {
  const [elapsed, setElapsed] = useState<{ restart: unknown }>();
  useEffect(() => {
    const timer = setTimeout(setElapsed, durationMs, { restart });
    return () => clearTimeout(timer);
  }, [durationMs, restart]);
  return elapsed !== undefined && elapsed.restart === restart;
}
