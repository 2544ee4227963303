import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/** Vibrates the phone, unless the player has turned that off. It starts after the current task, which it mustn't delay. */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
