import { useEffect, useEffectEvent } from 'react';
import { SoundController } from '../../engine/SoundController';
import type { EmojiRecord } from './EmojiRecord';

/** Sounds for as long as the emoji is drawn, and tells when its time is over. */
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
