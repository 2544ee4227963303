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

/** The die itself: untouched, rolling for a moment, or showing its face. It rolls until there is a face. */
export function DiceRollAnimation({ size, roll, onDiceRolled }: DiceRollAnimationProps) {
  const [shown, setShown] = useState<Roll>();
  const reveal = useEffectEvent(() => {
    if (!roll) return;
    setShown(roll);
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
    const onEnd = (isPlayed: boolean) => isPlayed && revealOnce();
    if (SoundEnabled) SoundController.getInstance().playSound(SoundType.DICE_ROLL, false, onEnd);
    return () => {
      isWaiting = false;
      clearTimeout(timer);
    };
  }, [roll]);

  const face = roll && (roll.isSettled || shown === roll) ? roll.face : 0;
  return (
    <View style={size}>
      <DiceFaces size={size} face={face} isRolling={roll !== undefined && !face} />
      {/* Always mounted: mounting it would delay the pawn that lands when a turn begins. */}
      <Image source={gameTableCommon.torvex} {...size} style={roll && styles.unseen} />
    </View>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } });
