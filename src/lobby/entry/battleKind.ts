import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/** A "pooling" contest collects players until a fixed time, an "instant" one starts as soon as there are enough. */
export type BattleKind = 'battle' | 'pooling' | 'instant';

export function battleKind({ battleType }: Pick<BattleTile, 'battleType'>, contest?: ShownContest): BattleKind {
  if (battleType !== BATTLE_TYPE.CONTEST) return 'battle';
  return contest?.type === CONTEST_TYPE.INSTANT ? 'instant' : 'pooling';
}
