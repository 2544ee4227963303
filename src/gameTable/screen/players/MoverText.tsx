import { useDeferredValue } from 'react';
import { useShallowSelector } from '@/src/core/store';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { CardPartProps } from './CardPartProps';
import { gameTableProfileViewType } from './gameTableProfileViewType';
import { moverText } from './seating';

/** The player's place in the order of play, such as "2nd Mover". */
export function MoverText({ userHome: seat, playerId }: CardPartProps) {
  const mover = useShallowSelector(({ gameTable }) => ({
    text: moverText(gameTable, playerId),
    isOnTurn: gameTable.turnInfo.playerId === playerId,
  }));
  // Deferred until the die has been rendered, so that a new turn has less to do at once.
  const { text, isOnTurn } = useDeferredValue(mover);
  if (!text) return null;
  return (
    <Text
      fontSize={10}
      color={isOnTurn ? COLORS.White : COLORS.White5}
      style={gameTableProfileViewType[seat].moverContainer}
    >
      {text}
    </Text>
  );
}
