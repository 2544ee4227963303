import { isInForeground, onAppState } from './appState';

// Finds out whether a tap is outdated: if a player taps "Play", leaves the app for a while and returns, they no longer
// expect to be charged for a match.

/** A longer absence makes earlier taps outdated. */
const LONG_ABSENCE_MS = 10_000;

/** Undefined while the player is in the app. */
let leftAt: number | undefined;
/** When the last long absence ended. */
let returnedAt = 0;
onAppState(() => {
  if (!isInForeground()) {
    leftAt ??= Date.now();
    return;
  }
  if (leftAt !== undefined && Date.now() - leftAt > LONG_ABSENCE_MS) returnedAt = Date.now();
  leftAt = undefined;
});

/**
 * Whether the player has returned from a long absence since `pressedAt`. A return in the future is ignored: the clock
 * was set back.
 */
export const wasAwayLongSince = (pressedAt: number) => returnedAt >= pressedAt && returnedAt <= Date.now();

/**
 * Call this when the player has continued the action, for example by answering a permission dialog. Earlier absences
 * then no longer count, and one that has not ended yet starts again.
 */
export function resetAbsence() {
  returnedAt = 0;
  if (leftAt !== undefined) leftAt = Date.now();
}
