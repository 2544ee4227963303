import { useEffect, useState } from 'react';

/** Whether so much time has passed since the first drawing, or since the last change of `restart`. */
export function useElapsed(durationMs: number, restart?: unknown): boolean {
  const [elapsed, setElapsed] = useState<{ restart: unknown }>();
  useEffect(() => {
    const timer = setTimeout(setElapsed, durationMs, { restart });
    return () => clearTimeout(timer);
  }, [durationMs, restart]);
  return elapsed !== undefined && elapsed.restart === restart;
}
