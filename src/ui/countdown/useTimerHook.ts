import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { onAppState } from '@/device/appState';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { type CountDownType, getTimeLeft } from './timeLeft';

const TICK_MS = 1000;

export interface TimerSettings {
  pauseTimer?: boolean;
  /** Seconds from now; counts when no end is given. */
  countDownTime?: number;
  /** On the server's clock, in epoch ms. */
  gameTimerEndTs?: number;
  /** Told every second once no time is left, until the countdown goes. */
  onFinish?: () => void;
  /** Told every second what is left, in seconds. */
  onChange?: (secondsLeft: number) => void;
}

const endOf = ({ gameTimerEndTs, countDownTime = 0 }: TimerSettings) =>
  gameTimerEndTs || TimeSyncUtil.getCurrentTime() + countDownTime * 1000;

/** 1 until the last millisecond is over. */
export const secondsUntil = (end: number) => Math.ceil(Math.max(0, TimeSyncUtil.calculateDiff(end)) / 1000);

/** Counts whole seconds down on the server's clock. A new end or length starts it anew. */
export function useTimerHook(settings: TimerSettings) {
  const { pauseTimer = false, countDownTime = 0, gameTimerEndTs = 0 } = settings;
  const [until, setUntil] = useState(() => secondsUntil(endOf(settings)));
  const end = useRef(0);
  const pausedAt = useRef<number>(undefined);
  const wasPaused = useRef(false);

  useLayoutEffect(() => {
    end.current = endOf({ countDownTime, gameTimerEndTs });
    // The new end is right as it is: what was paused before no longer delays it.
    pausedAt.current = undefined;
    setUntil(secondsUntil(end.current));
  }, [countDownTime, gameTimerEndTs]);

  const tick = useEffectEvent(() => {
    const left = secondsUntil(end.current);
    setUntil(left);
    if (left > 0) settings.onChange?.(left);
    else settings.onFinish?.();
  });

  const setRight = useEffectEvent((change: number) => {
    // A length stays what it is, whatever the clock says.
    if (!gameTimerEndTs) end.current += change;
    // A pause stands still: a clock that was off by less than a second shows once it is over.
    if (pauseTimer && Math.abs(change) < TICK_MS) return;
    const pausedFor = pausedAt.current === undefined ? 0 : Date.now() - pausedAt.current;
    setUntil(secondsUntil(end.current + pausedFor));
  });
  useEffect(() => TimeSyncUtil.onDiffUpdate((change) => setRight(change)), []);

  useEffect(() => {
    if (pauseTimer) {
      pausedAt.current = Date.now();
      wasPaused.current = true;
      return;
    }
    if (pausedAt.current !== undefined) end.current += Date.now() - pausedAt.current;
    pausedAt.current = undefined;
    if (wasPaused.current) tick();
    wasPaused.current = false;

    const timer = setInterval(() => tick(), TICK_MS);
    const stopListening = onAppState((state) => state === 'active' && tick());
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [pauseTimer]);

  return { until, getTimeLeft: (type: CountDownType) => getTimeLeft(until, type) };
}
