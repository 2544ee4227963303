import { wasAwayLongSince } from '@/device/absence';
import { whenInForeground } from '@/device/appState';
import { ShowToast } from './ShowToast';

/**
 * Call this before charging the player for an earlier tap. Waits until the app is in the foreground. Returns true if
 * the player has been away for a long time since the tap, and shows a message about it.
 */
export async function rejectStaleTap(pressedAt: number): Promise<boolean> {
  await new Promise<void>(whenInForeground);
  if (!wasAwayLongSince(pressedAt)) return false;
  ShowToast('You were away for a while. Tap again to play.');
  return true;
}
