import { memo } from 'react';
import { View } from 'react-native';
import { ChangeGuard } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { useServerClock } from '@/src/network/useServerClock';
import { BattleInfo } from './BattleInfo';
import { battlePhase } from './battlePhase';

interface BattleItemProps {
  battleId: number | string;
  /** The place in the list, from 1, for the reports. */
  index?: number;
}

/** A battle's row in a list. A timed table is gone once it has closed, and back when its next hours are known. */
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
