import { useEffect, useEffectEvent, useState } from 'react';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { diceImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';
import { ANIMATION_TIMINGS } from '../timings';
import type { Roll } from './useDice';

interface DiceRollAnimationProps {
  style: { height: number; width: number };
  roll: Roll;
  onDiceRolled: (roll: Roll) => void;
}

/** Rolls for a moment, then shows the face. Without a face to show it rolls on. */
export function DiceRollAnimation({ style, roll, onDiceRolled }: DiceRollAnimationProps) {
  const [shown, setShown] = useState<Roll>();
  const reveal = useEffectEvent(() => {
    setShown(roll);
    onDiceRolled(roll);
  });
  useEffect(() => {
    if (roll.isSettled) return;
    let isWaiting = true;
    const revealOnce = () => {
      if (isWaiting) reveal();
      isWaiting = false;
    };
    const timer = setTimeout(revealOnce, ANIMATION_TIMINGS.DICE_ROLL);
    const { SoundEnabled } = gameTableVariables;
    const onEnd = (isPlayed: boolean) => isPlayed && revealOnce();
    if (SoundEnabled) SoundController.getInstance().playSound(SoundType.DICE_ROLL, false, onEnd);
    return () => {
      isWaiting = false;
      clearTimeout(timer);
    };
  }, [roll]);

  const face = (roll.isSettled || shown === roll) && diceImages[roll.face as keyof typeof diceImages];
  return face ? (
    <Image source={face} style={style} aria-label={String(roll.face)} />
  ) : (
    <LottieView source={lottieUrl.diceRollLottie} style={style} />
  );
}
