import { isInFront, onAppState, whenInFront } from '@/device/appState';
import { ShowToast } from './ShowToast';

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

/**
 * Asked before money moves for something that was pressed a while ago. Waits until the player looks; false when they had
 * been elsewhere for long since then. A message tells them so.
 */
export async function isStillThere(pressedAt: number): Promise<boolean> {
  await new Promise<void>(whenInFront);
  if (returnedAt < pressedAt) return true;
  ShowToast('You were away for a while. Tap again to play.');
  return false;
}
