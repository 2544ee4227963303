import { useSyncExternalStore } from 'react';
import { TimeSyncUtil } from './TimeSyncUtil';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** All components share one timer, as a separate timer for each row of a list would make animations stutter. */
function everySecond(onTick: () => void) {
  listeners.add(onTick);
  timer ??= setInterval(() => {
    for (const listener of listeners) listener();
  }, 1_000);
  return () => {
    listeners.delete(onTick);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** Returns a value that depends on the server's time (in epoch ms), and renders again when the value changes. */
export const useServerClock = <Value extends string | number | boolean>(valueAt: (now: number) => Value): Value =>
  useSyncExternalStore(everySecond, () => valueAt(TimeSyncUtil.getCurrentTime()));
