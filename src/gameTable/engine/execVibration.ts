import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/** Vibrates, unless the player has turned that off. Deferred, so that it doesn't delay handling a server message. */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
