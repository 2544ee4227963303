import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/**
 * Vibrates the phone, unless the player has turned vibration off. Waits for the current task, such as handling a server
 * message, so that the call to the device doesn't delay it.
 */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
