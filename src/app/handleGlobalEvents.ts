import { allowScreenOff, keepScreenOn } from '@/device/wakeLock';
import { GLOBAL_EM_TYPE, type UiEvents } from '@/src/core/EM_UI_EVENTS';
import { SoundController, SoundType } from '@/src/gameTable/engine/SoundController';

export function handleSoundOnEnd() {
  for (const sound of Object.values(SoundType)) SoundController.getInstance().stopSound(sound);
}

/** Keeps the screen on during a match. */
export function handleGlobalEvents({ type }: UiEvents['GLOBAL']) {
  if (type === GLOBAL_EM_TYPE.ACQUIRE_LOCK) {
    void keepScreenOn('match');
  } else {
    handleSoundOnEnd();
    void allowScreenOff('match');
  }
}
