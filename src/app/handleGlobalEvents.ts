import { allowScreenOff, keepScreenOn } from '@/device/wakeLock';
import { GLOBAL_EM_TYPE, type UiEvents } from '@/src/core/EM_UI_EVENTS';
import { SoundController, SoundType } from '@/src/gameTable/engine/SoundController';

/** Stops the table's sounds, except those of emojis. */
export function handleSoundOnEnd() {
  for (const sound of Object.values(SoundType)) SoundController.getInstance().stopSound(sound);
}

/** Called when a match starts or ends. Keeps the screen on in between, and stops the sounds at the end. */
export function handleGlobalEvents({ type }: UiEvents['GLOBAL']) {
  if (type === GLOBAL_EM_TYPE.ACQUIRE_LOCK) {
    void keepScreenOn('match');
  } else {
    handleSoundOnEnd();
    void allowScreenOff('match');
  }
}
