import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { gameTableCommon } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { SoundController, SoundType } from '../../engine/SoundController';
import { ANIMATION_TIMINGS } from '../timings';
import { DiceFaces } from './DiceFaces';
import type { Roll } from './useDice';

interface DiceRollAnimationProps {
  size: { height: number; width: number };
  /** Missing until the server has rolled. */
  roll?: Roll;
  onDiceRolled: (roll: Roll) => void;
}

/** The die itself. Shows a logo before the roll, then rolls for at most half a second, and shows the number. */
export function DiceRollAnimation({ size, roll, onDiceRolled }: DiceRollAnimationProps) {
  const [revealedRoll, setRevealedRoll] = useState<Roll>();
  const reveal = useEffectEvent(() => {
    if (!roll) return;
    setRevealedRoll(roll);
    onDiceRolled(roll);
  });
  useEffect(() => {
    if (!roll || roll.isSettled) return;
    let isWaiting = true;
    const revealOnce = () => {
      if (isWaiting) reveal();
      isWaiting = false;
    };
    const timer = setTimeout(revealOnce, ANIMATION_TIMINGS.DICE_ROLL);
    const { SoundEnabled } = gameTableVariables;
    // If the sound of rolling ends before the timer, show the number then.
    const onSoundEnd = (isPlayed: boolean) => isPlayed && revealOnce();
    const isLooped = false;
    if (SoundEnabled) SoundController.getInstance().playSound(SoundType.DICE_ROLL, isLooped, onSoundEnd);
    return () => {
      isWaiting = false;
      clearTimeout(timer);
    };
  }, [roll]);

  const face = roll && (roll.isSettled || revealedRoll === roll) ? roll.face : 0;
  return (
    <View style={size}>
      <DiceFaces size={size} face={face} isRolling={roll !== undefined && !face} />
      {/* The logo is always mounted: mounting it when a turn begins would delay the pawn that is still moving. */}
      <Image source={gameTableCommon.torvex} {...size} style={roll && styles.hidden} />
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { opacity: 0 } });
