import { wasAwayLongSince } from '@/device/absence';
import { whenInForeground } from '@/device/appState';
import { ShowToast } from './ShowToast';

/**
 * Call this before charging the player for an earlier tap. Waits until the app is in the foreground. If the player has
 * been away for long since the tap, shows a message and returns true: they no longer expect the charge.
 */
export async function rejectStaleTap(pressedAt: number): Promise<boolean> {
  await new Promise<void>(whenInForeground);
  if (!wasAwayLongSince(pressedAt)) return false;
  ShowToast('You were away for a while. Tap again to play.');
  return true;
}
