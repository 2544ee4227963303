import { useEffect, useState } from 'react';

const TICK_MS = 1_000;

const endAfter = (seconds: number) => Date.now() + seconds * TICK_MS;

/** Returns the remaining seconds and a function to restart. Time also passes while the app is suspended. */
export function useCountdown(seconds: number): [secondsLeft: number, restart: (from?: number) => void] {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const [endsAt, setEndsAt] = useState(() => endAfter(seconds));
  const isCounting = secondsLeft > 0;
  useEffect(() => {
    if (!isCounting) return;
    const interval = setInterval(() => {
      const untilEnd = Math.max(0, Math.ceil((endsAt - Date.now()) / TICK_MS));
      // Each tick counts at least one second, even if the device's clock has been set back.
      setSecondsLeft((left) => Math.min(left - 1, untilEnd));
    }, TICK_MS);
    return () => clearInterval(interval);
  }, [isCounting, endsAt]);
  const restart = (from = seconds) => {
    setEndsAt(endAfter(from));
    setSecondsLeft(from);
  };
  return [secondsLeft, restart];
}
