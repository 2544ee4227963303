import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { normalize } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { Text } from '@/src/ui/Text';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';

const SHOWN_MS = 1000;

/** Returns "+5" or "-5", and "" for 0. */
const withSign = (points: number) => (points > 0 ? `+${points}` : String(points || ''));

/** Shows points for a second: those of the die, and those won or lost by a capture or by reaching the centre. */
export function PlusPoints({ userHome: seat, playerId }: CardPartProps) {
  const [points, setPoints] = useState<{ dieRoll: number; extra: number }>();
  useEffect(
    () =>
      uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.PLUS_POINTS, ({ playerId: scorer, dieRoll, extra }) => {
        if (scorer === playerId && (dieRoll || extra)) setPoints({ dieRoll, extra });
      }),
    [playerId],
  );
  const isShown = points !== undefined;
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setPoints(undefined), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [isShown]);

  if (!points) return null;
  const { plusPoints, plusPointsRow } = gameTableProfileViewType[seat];
  return (
    <AnimatedView motion={RISE_AND_FADE_IN} style={[styles.row, plusPoints, plusPointsRow]}>
      <Text fontSize={16} weight="bold">
        {withSign(points.extra)}
      </Text>
      <Text fontSize={20} weight="bold">
        {withSign(points.dieRoll)}
      </Text>
    </AnimatedView>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', justifyContent: 'space-between' } });

const RISE_AND_FADE_IN: Motion = {
  animationDuration: 250,
  animationName: keyframes({ from: { opacity: 0, transform: [{ translateY: normalize(8) }] } }),
  animationTimingFunction: 'ease-out',
};
