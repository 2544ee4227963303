import { onAppState } from './appState';

const LONG_MS = 60_000;

/** Calls the listener when the app returns after at least `longMs` (0: any absence), as its data may be outdated. */
export function onLongAbsence(listener: () => void, longMs = LONG_MS) {
  let leftAt = Number.POSITIVE_INFINITY;
  return onAppState((state) => {
    if (state !== 'active') {
      leftAt = Math.min(leftAt, Date.now());
      return;
    }
    const isLong = Date.now() - leftAt >= longMs;
    leftAt = Number.POSITIVE_INFINITY;
    if (isLong) listener();
  });
}
