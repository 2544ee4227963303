import { onAppState } from './appState';

const LONG_MS = 60_000;

/** Tells when the app has come back after a minute or more: what it shows may be of yesterday. 0: after each absence. */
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
