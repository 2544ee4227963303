import { useEffect, useRef } from 'react';
import { SoundController, SoundType } from '../../engine/SoundController';

const LAST_SECONDS = 4;

/** The sounds of a turn that runs out: one shortly before its end, one when extra time begins. Each plays once. */
export function useTurnWarnings(turnId: number, isExtraTime: boolean) {
  const warned = useRef({ turnId: 0, isExtraTime: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: no warning outlives its turn.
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
