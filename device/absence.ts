import { isInForeground, onAppState } from './appState';

// Finds out whether a tap is outdated: if a player taps "Play", leaves the app for a while and returns, they no longer
// expect to be charged for a match.

const LONG_ABSENCE_MS = 10_000;

let leftAt: number | undefined;
let longAbsenceEndedAt = 0;
onAppState(() => {
  if (!isInForeground()) {
    leftAt ??= Date.now();
    return;
  }
  if (leftAt !== undefined && Date.now() - leftAt > LONG_ABSENCE_MS) longAbsenceEndedAt = Date.now();
  leftAt = undefined;
});

/** Whether a long absence has ended since `pressedAt`. An end in the future is ignored: the clock was set back. */
export const wasAwayLongSince = (pressedAt: number) =>
  longAbsenceEndedAt >= pressedAt && longAbsenceEndedAt <= Date.now();

/** Call this when the player has continued the action, such as in a dialog: earlier absences no longer count. */
export function resetAbsence() {
  longAbsenceEndedAt = 0;
  if (leftAt !== undefined) leftAt = Date.now();
}
