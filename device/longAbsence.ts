import { onAppState } from './appState';

const LONG_ABSENCE_MS = 60_000;

/** Calls the listener when the player returns after at least `minAbsenceMs`: its data may be outdated by then. */
export function onLongAbsence(listener: () => void, minAbsenceMs = LONG_ABSENCE_MS) {
  let leftAt = Number.POSITIVE_INFINITY;
  return onAppState((state) => {
    if (state !== 'active') {
      leftAt = Math.min(leftAt, Date.now());
      return;
    }
    const isLong = Date.now() - leftAt >= minAbsenceMs;
    leftAt = Number.POSITIVE_INFINITY;
    if (isLong) listener();
  });
}
