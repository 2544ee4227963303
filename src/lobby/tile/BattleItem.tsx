import { memo } from 'react';
import { View } from 'react-native';
import { ChangeGuard } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { useServerClock } from '@/src/network/useServerClock';
import { BattleInfo } from './BattleInfo';
import { battlePhase } from './battlePhase';

interface BattleItemProps {
  battleId: number | string;
  /** The position in the list, from 1, for analytics. */
  index?: number;
}

/**
 * A battle in the lobby's list. Hides a timed table after it has closed, until the server sends its next opening hours.
 */
export const BattleItem = memo(({ battleId, index }: BattleItemProps) => {
  const battle = useShallowSelector((state) => state.cashGame.battles[battleId]);
  const isOver = useServerClock((now) => !battle || battlePhase(battle, now) === 'over');
  if (!battle || isOver) return null;
  return (
    <View>
      <BattleInfo battleId={battleId} index={index} />
      {/* Blocks taps for a moment after the entry fee or the prize has changed. */}
      <ChangeGuard value={`${battle.entryValue} ${battle.winnerPrizeAmount}`} />
    </View>
  );
});
