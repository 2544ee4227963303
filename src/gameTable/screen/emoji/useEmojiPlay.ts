import { useEffect, useEffectEvent } from 'react';
import { SoundController } from '../../engine/SoundController';
import type { EmojiRecord } from './EmojiRecord';

/** Plays the sound while the emoji is shown, and calls `onEnd` when its time is over. */
export function useEmojiPlay({ json, sound }: EmojiRecord, durationMs: number, onEnd: () => void) {
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => end(), durationMs);
    return () => clearTimeout(timer);
  }, [durationMs]);
  useEffect(() => {
    if (!json || !sound) return;
    SoundController.getInstance().playSound(sound);
    return () => SoundController.getInstance().stopSound(sound);
  }, [json, sound]);
}
