import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/** Vibrates the phone after the current task, unless the player has turned vibration off. */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
