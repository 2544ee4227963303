import { isInForeground, onAppState } from './appState';

/** After a longer absence, players no longer expect an action that they had started. */
const LONG_MS = 10_000;

let leftAt: number | undefined;
let returnedAt = 0;
onAppState(() => {
  if (!isInForeground()) {
    leftAt ??= Date.now();
    return;
  }
  if (leftAt !== undefined && Date.now() - leftAt > LONG_MS) returnedAt = Date.now();
  leftAt = undefined;
});

/** Whether the player was away for long since `pressedAt`. If the return is in the future, the clock was set back. */
export const wasAwaySince = (pressedAt: number) => returnedAt >= pressedAt && returnedAt <= Date.now();

/** Call it when an answer counts as a new press. If the player is outside the app, their absence starts again. */
export function resetAbsence() {
  returnedAt = 0;
  if (leftAt !== undefined) leftAt = Date.now();
}
