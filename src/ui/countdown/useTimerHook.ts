import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { onAppState } from '@/device/appState';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { type CountDownType, getTimeLeft } from './timeLeft';

const TICK_MS = 1000;

export interface TimerSettings {
  /** A pause delays the end by its length. */
  pauseTimer?: boolean;
  /** The duration in seconds, used if `gameTimerEndTs` is missing or 0. */
  countDownTime?: number;
  /** The end on the server's clock, in epoch ms. */
  gameTimerEndTs?: number;
  /** Called when no time is left, and again every second until the countdown is paused or unmounted. */
  onFinish?: () => void;
  /** Called every second while time is left. */
  onChange?: (secondsLeft: number) => void;
}

const endTimeOf = ({ gameTimerEndTs, countDownTime = 0 }: TimerSettings) =>
  gameTimerEndTs || TimeSyncUtil.getCurrentTime() + countDownTime * 1000;

/** Returns the seconds until a time on the server's clock. Rounds up: it is 0 only when the time has come. */
export const secondsUntil = (time: number) => Math.ceil(Math.max(0, TimeSyncUtil.calculateDiff(time)) / 1000);

/** Counts down in whole seconds, even while the app is in the background. A new end or duration restarts it. */
export function useTimerHook(settings: TimerSettings) {
  const { pauseTimer = false, countDownTime = 0, gameTimerEndTs = 0 } = settings;
  const [secondsLeft, setSecondsLeft] = useState(() => secondsUntil(endTimeOf(settings)));
  /** On the server's clock, in epoch ms. */
  const endTime = useRef(0);
  const pausedAt = useRef<number>(undefined);
  const wasPaused = useRef(false);

  useLayoutEffect(() => {
    endTime.current = endTimeOf({ countDownTime, gameTimerEndTs });
    // A new end is final: if the countdown is paused now, resuming doesn't delay it.
    pausedAt.current = undefined;
    setSecondsLeft(secondsUntil(endTime.current));
  }, [countDownTime, gameTimerEndTs]);

  const tick = useEffectEvent(() => {
    const newSecondsLeft = secondsUntil(endTime.current);
    setSecondsLeft(newSecondsLeft);
    if (newSecondsLeft > 0) settings.onChange?.(newSecondsLeft);
    else settings.onFinish?.();
  });

  const applyClockCorrection = useEffectEvent((changeMs: number) => {
    // A countdown with a duration ends later by the correction, so that it takes as long as before.
    if (!gameTimerEndTs) endTime.current += changeMs;
    // Small corrections must not change the number on a paused countdown. They take effect when it resumes.
    if (pauseTimer && Math.abs(changeMs) < TICK_MS) return;
    const pausedFor = pausedAt.current === undefined ? 0 : Date.now() - pausedAt.current;
    setSecondsLeft(secondsUntil(endTime.current + pausedFor));
  });
  useEffect(() => TimeSyncUtil.onDiffUpdate((changeMs) => applyClockCorrection(changeMs)), []);

  useEffect(() => {
    if (pauseTimer) {
      pausedAt.current = Date.now();
      wasPaused.current = true;
      return;
    }
    if (pausedAt.current !== undefined) endTime.current += Date.now() - pausedAt.current;
    pausedAt.current = undefined;
    // After a pause, update at once instead of a second later.
    if (wasPaused.current) tick();
    wasPaused.current = false;

    const timer = setInterval(() => tick(), TICK_MS);
    const stopListening = onAppState((state) => state === 'active' && tick());
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [pauseTimer]);

  return {
    until: secondsLeft,
    /** Splits the seconds left into days, hours, minutes and seconds. */
    getTimeLeft: (type: CountDownType) => getTimeLeft(secondsLeft, type),
  };
}
