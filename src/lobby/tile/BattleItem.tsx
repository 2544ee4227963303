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

/** A battle in the list. A timed table is hidden after closing, until its next opening hours are known. */
export const BattleItem = memo(({ battleId, index }: BattleItemProps) => {
  const battle = useShallowSelector((state) => state.cashGame.battles[battleId]);
  const isOver = useServerClock((now) => !battle || battlePhase(battle, now) === 'over');
  if (!battle || isOver) return null;
  return (
    <View>
      <BattleInfo battleId={battleId} index={index} />
      <ChangeGuard value={`${battle.entryValue} ${battle.winnerPrizeAmount}`} />
    </View>
  );
});
