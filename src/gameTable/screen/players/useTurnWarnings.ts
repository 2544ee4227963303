import { useEffect, useRef } from 'react';
import { SoundController, SoundType } from '../../engine/SoundController';

const LAST_SECONDS = 4;

/** Plays each warning of a turn once: one sound shortly before its end, another when extra time begins. */
export function useTurnWarnings(turnId: number, isExtraTime: boolean) {
  const warned = useRef({ turnId: 0, isExtraTime: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: warnings stop when their turn ends.
  useEffect(
    () => () => {
      SoundController.getInstance().stopSound(SoundType.TIMER_END);
      SoundController.getInstance().stopSound(SoundType.EXTRA_TIME);
    },
    [turnId],
  );
  return (secondsLeft: number) => {
    const isDue = secondsLeft > 0 && (isExtraTime || secondsLeft <= LAST_SECONDS);
    const { current } = warned;
    if (!isDue || (current.turnId === turnId && current.isExtraTime === isExtraTime)) return;
    warned.current = { turnId, isExtraTime };
    SoundController.getInstance().playSound(isExtraTime ? SoundType.EXTRA_TIME : SoundType.TIMER_END);
  };
}
