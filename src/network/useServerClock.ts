import { useSyncExternalStore } from 'react';
import { TimeSyncUtil } from './TimeSyncUtil';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** All share one timer: those of a whole list would hold up what moves on the screen. */
function everySecond(tell: () => void) {
  listeners.add(tell);
  timer ??= setInterval(() => {
    for (const listener of listeners) listener();
  }, 1_000);
  return () => {
    listeners.delete(tell);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** What is decided by the time on the server's clock, in epoch ms, and changes while it is on the screen. */
export const useServerClock = <Decided extends string | number | boolean>(decide: (now: number) => Decided): Decided =>
  useSyncExternalStore(everySecond, () => decide(TimeSyncUtil.getCurrentTime()));
