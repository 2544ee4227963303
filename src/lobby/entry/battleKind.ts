import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/**
 * A normal battle, or one of the two kinds of contest: "pooling" collects players until a fixed time, "instant" starts as
 * soon as it has enough players.
 */
export type BattleKind = 'battle' | 'pooling' | 'instant';

export function battleKind({ battleType }: Pick<BattleTile, 'battleType'>, contest?: ShownContest): BattleKind {
  if (battleType !== BATTLE_TYPE.CONTEST) return 'battle';
  return contest?.type === CONTEST_TYPE.INSTANT ? 'instant' : 'pooling';
}
