import { isInFront, onAppState } from './appState';

/** Who looks elsewhere for longer does not expect any more what they have begun. */
const LONG_MS = 10_000;

let leftAt: number | undefined;
let returnedAt = 0;
onAppState(() => {
  if (!isInFront()) {
    leftAt ??= Date.now();
    return;
  }
  if (leftAt !== undefined && Date.now() - leftAt > LONG_MS) returnedAt = Date.now();
  leftAt = undefined;
});

/** Whether the player has been elsewhere for long since then. A return that lies ahead is older than the phone's clock. */
export const wasAwaySince = (pressedAt: number) => returnedAt >= pressedAt && returnedAt <= Date.now();

/** For an answer that counts as a new press. Given outside the app, the absence begins with it. */
export function forgetAbsence() {
  returnedAt = 0;
  if (leftAt !== undefined) leftAt = Date.now();
}
