import { vibrate } from '@/device/vibration';
import { gameTableVariables } from './gameTableVariables';

/** Vibrates after the current task, if vibration is still enabled by then. */
export function execVibration(durationMs = 500) {
  setTimeout(() => {
    if (gameTableVariables.VibrateEnabled) vibrate(durationMs);
  }, 0);
}
