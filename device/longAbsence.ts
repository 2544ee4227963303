import { onAppState } from './appState';

const LONG_ABSENCE_MS = 60_000;

/**
 * Calls the listener when the player returns to the app after at least `minAbsenceMs`, because its data may be outdated
 * by then. With 0, every return counts.
 */
export function onLongAbsence(listener: () => void, minAbsenceMs = LONG_ABSENCE_MS) {
  /** Infinity while the player is in the app. */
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
