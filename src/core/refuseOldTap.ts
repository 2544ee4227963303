import { wasAwaySince } from '@/device/absence';
import { whenInFront } from '@/device/appState';
import { ShowToast } from './ShowToast';

/**
 * Asked before money moves for something that was pressed a while ago. Waits until the player looks; true when they had
 * been elsewhere for long since then, which a message tells them.
 */
export async function refuseOldTap(pressedAt: number): Promise<boolean> {
  await new Promise<void>(whenInFront);
  if (!wasAwaySince(pressedAt)) return false;
  ShowToast('You were away for a while. Tap again to play.');
  return true;
}
