import { useEffect, useState } from 'react';

const TICK_MS = 1_000;

/** The seconds that are left, down to 0, and what starts them anew. */
export function useCountdown(seconds: number): [secondsLeft: number, restart: (from?: number) => void] {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const isCounting = secondsLeft > 0;
  useEffect(() => {
    if (!isCounting) return;
    const interval = setInterval(() => setSecondsLeft((left) => left - 1), TICK_MS);
    return () => clearInterval(interval);
  }, [isCounting]);
  return [secondsLeft, (from = seconds) => setSecondsLeft(from)];
}
