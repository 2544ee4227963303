import { useEffect, useRef } from 'react';
import { SoundController, SoundType } from '../../engine/SoundController';

const LAST_SECONDS = 4;

/** Returns a function that plays each warning sound once per turn. Call it regularly with the seconds left. */
export function useTurnWarnings(turnId: number, isExtraTime: boolean) {
  const latestWarning = useRef({ turnId: 0, isExtraTime: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sounds stop when their turn ends.
  useEffect(
    () => () => {
      SoundController.getInstance().stopSound(SoundType.TIMER_END);
      SoundController.getInstance().stopSound(SoundType.EXTRA_TIME);
    },
    [turnId],
  );
  return (secondsLeft: number) => {
    const isDue = secondsLeft > 0 && (isExtraTime || secondsLeft <= LAST_SECONDS);
    const { current } = latestWarning;
    const hasBeenPlayed = current.turnId === turnId && current.isExtraTime === isExtraTime;
    if (!isDue || hasBeenPlayed) return;
    latestWarning.current = { turnId, isExtraTime };
    SoundController.getInstance().playSound(isExtraTime ? SoundType.EXTRA_TIME : SoundType.TIMER_END);
  };
}
