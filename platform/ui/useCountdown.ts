import { useEffect, useState } from 'react';

const SECOND_MS = 1_000;

const timeAfter = (seconds: number) => Date.now() + seconds * SECOND_MS;

/** Returns the remaining seconds and a function to restart. Time also passes while the app is suspended. */
export function useCountdown(seconds: number): [secondsLeft: number, restart: (from?: number) => void] {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const [endsAt, setEndsAt] = useState(() => timeAfter(seconds));
  const isCounting = secondsLeft > 0;
  useEffect(() => {
    if (!isCounting) return;
    const interval = setInterval(() => {
      const secondsToEnd = Math.max(0, Math.ceil((endsAt - Date.now()) / SECOND_MS));
      // Each tick counts at least one second, even if the device's clock has been set back.
      setSecondsLeft((last) => Math.min(last - 1, secondsToEnd));
    }, SECOND_MS);
    return () => clearInterval(interval);
  }, [isCounting, endsAt]);
  const restart = (from = seconds) => {
    setEndsAt(timeAfter(from));
    setSecondsLeft(from);
  };
  return [secondsLeft, restart];
}
