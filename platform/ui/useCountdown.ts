import { useEffect, useState } from 'react';

const TICK_MS = 1_000;

const endAfter = (seconds: number) => Date.now() + seconds * TICK_MS;

/** The seconds that are left, down to 0, and what starts them anew. They also pass while the app stands still. */
export function useCountdown(seconds: number): [secondsLeft: number, restart: (from?: number) => void] {
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  const [endsAt, setEndsAt] = useState(() => endAfter(seconds));
  const isCounting = secondsLeft > 0;
  useEffect(() => {
    if (!isCounting) return;
    const interval = setInterval(() => {
      const untilEnd = Math.max(0, Math.ceil((endsAt - Date.now()) / TICK_MS));
      // A tick always counts, also when the phone's clock has been set back.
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
