import { useSyncExternalStore } from 'react';
import { onAppState } from '@/device/appState';

const MINUTE_MS = 60_000;
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout>;

/** All components share one timer: one for each entry of a list would make animations stutter. */
function notifyEachMinute() {
  clearTimeout(timer);
  if (listeners.size === 0) return;
  timer = setTimeout(notifyEachMinute, MINUTE_MS - (Date.now() % MINUTE_MS));
  for (const listener of listeners) listener();
}
onAppState((state) => state === 'active' && notifyEachMinute());

function onMinute(listener: () => void) {
  listeners.add(listener);
  if (listeners.size === 1) notifyEachMinute();
  return () => void listeners.delete(listener);
}

/**
 * Returns the start of the current minute in epoch milliseconds. Updates immediately when the app returns to the
 * foreground. Pass it to functions that format times: if they read the clock, the React compiler would keep old texts.
 */
export const useMinute = (): number =>
  useSyncExternalStore(onMinute, () => Math.floor(Date.now() / MINUTE_MS) * MINUTE_MS);

/** Returns the start of the device's current day, for texts such as "Today". Renders again only at midnight. */
export const useToday = (): number => useSyncExternalStore(onMinute, () => new Date().setHours(0, 0, 0, 0));
