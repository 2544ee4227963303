import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/** After the work at hand, and only if the player still wants it by then. */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
