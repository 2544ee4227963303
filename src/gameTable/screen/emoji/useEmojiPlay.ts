import { useEffect, useEffectEvent } from 'react';
import { SoundController } from '../../engine/SoundController';
import type { EmojiRecord } from './EmojiRecord';

/** Plays an emoji's sound while the calling component shows the emoji, and calls `onEnd` after its duration. */
export function useEmojiPlay({ json, sound }: EmojiRecord, durationMs: number, onEnd: () => void) {
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => end(), durationMs);
    return () => clearTimeout(timer);
  }, [durationMs]);
  useEffect(() => {
    // Stickers have no animation and no sound.
    if (!json || !sound) return;
    SoundController.getInstance().playSound(sound);
    return () => SoundController.getInstance().stopSound(sound);
  }, [json, sound]);
}
