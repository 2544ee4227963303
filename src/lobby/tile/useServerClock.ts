import { useSyncExternalStore } from 'react';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';

function everySecond(tell: () => void) {
  const timer = setInterval(tell, 1_000);
  return () => clearInterval(timer);
}

/** What is decided by the time on the server's clock, in epoch ms, and changes while it is on the screen. */
export const useServerClock = <Decided extends string | number | boolean>(decide: (now: number) => Decided): Decided =>
  useSyncExternalStore(everySecond, () => decide(TimeSyncUtil.getCurrentTime()));
