import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { onAppState } from '@/device/appState';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { type CountDownType, getTimeLeft } from './timeLeft';

const TICK_MS = 1000;

export interface TimerSettings {
  pauseTimer?: boolean;
  /** The duration in seconds, used if there is no end time. */
  countDownTime?: number;
  /** In server time, in epoch milliseconds. */
  gameTimerEndTs?: number;
  /** Called every second once no time is left, until the countdown is removed. */
  onFinish?: () => void;
  /** Called every second with the remaining seconds. */
  onChange?: (secondsLeft: number) => void;
}

const endOf = ({ gameTimerEndTs, countDownTime = 0 }: TimerSettings) =>
  gameTimerEndTs || TimeSyncUtil.getCurrentTime() + countDownTime * 1000;

/** Rounds up, so it returns 1 until the last millisecond is over. */
export const secondsUntil = (end: number) => Math.ceil(Math.max(0, TimeSyncUtil.calculateDiff(end)) / 1000);

/** Counts down in whole seconds of server time. A new end or duration restarts it. */
export function useTimerHook(settings: TimerSettings) {
  const { pauseTimer = false, countDownTime = 0, gameTimerEndTs = 0 } = settings;
  const [until, setUntil] = useState(() => secondsUntil(endOf(settings)));
  const end = useRef(0);
  const pausedAt = useRef<number>(undefined);
  const wasPaused = useRef(false);

  useLayoutEffect(() => {
    end.current = endOf({ countDownTime, gameTimerEndTs });
    // The new end is correct as it is: an earlier pause must not delay it.
    pausedAt.current = undefined;
    setUntil(secondsUntil(end.current));
  }, [countDownTime, gameTimerEndTs]);

  const tick = useEffectEvent(() => {
    const left = secondsUntil(end.current);
    setUntil(left);
    if (left > 0) settings.onChange?.(left);
    else settings.onFinish?.();
  });

  const applyCorrection = useEffectEvent((change: number) => {
    // A duration stays the same when the clock is corrected.
    if (!gameTimerEndTs) end.current += change;
    // A paused countdown must not move: corrections of less than a second appear when it resumes.
    if (pauseTimer && Math.abs(change) < TICK_MS) return;
    const pausedFor = pausedAt.current === undefined ? 0 : Date.now() - pausedAt.current;
    setUntil(secondsUntil(end.current + pausedFor));
  });
  useEffect(() => TimeSyncUtil.onDiffUpdate((change) => applyCorrection(change)), []);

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
