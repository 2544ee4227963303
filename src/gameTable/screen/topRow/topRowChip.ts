import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import type { TournamentInfo } from '../../engine/GameTableState';
import type { PrizeDetail } from './PrizeDistribution';

/** The lobby's data about the battle, if the player came from there. */
interface BattleTemplate {
  winningAmount?: number;
  battleRewardType?: BATTLE_REWARD_TYPE;
}

type TopRowChip =
  | { kind: 'none' | 'practice' }
  | { kind: 'round'; text: string }
  | { kind: 'prizes'; prizeDetails: PrizeDetail[]; battleRewardType: BATTLE_REWARD_TYPE };

interface TopRowInputs {
  /** Whether the server has sent the state of the match. */
  hasSnapshot: boolean;
  /** The server's prizes as JSON. */
  prizeDist?: string;
  /** Empty outside tournaments. */
  tournamentInfo: Partial<TournamentInfo>;
  battleTemplate?: BattleTemplate;
}

/** Returns what the label at the top of the table shows. */
export function topRowChip({ hasSnapshot, prizeDist, tournamentInfo, battleTemplate = {} }: TopRowInputs): TopRowChip {
  if (!hasSnapshot) return { kind: 'none' };
  const { name, currentRoundNo, totalRounds } = tournamentInfo;
  if (name !== undefined) return { kind: 'round', text: `Round ${currentRoundNo}/${totalRounds} • ${name}` };
  const { winningAmount, battleRewardType = BATTLE_REWARD_TYPE.CASH } = battleTemplate;
  const prizeDetails = prizesIn(prizeDist);
  // Shown even without a template: the player may have opened the table by its address.
  const hasPrizes = prizeDetails.some(({ prizeAwarded }) => prizeAwarded > 0);
  if (hasPrizes) return { kind: 'prizes', prizeDetails, battleRewardType };
  return { kind: winningAmount ? 'none' : 'practice' };
}

function prizesIn(prizeDist = '{}'): PrizeDetail[] {
  try {
    const { prizeDetails } = JSON.parse(prizeDist) as { prizeDetails?: PrizeDetail[] };
    return Array.isArray(prizeDetails) ? prizeDetails : [];
  } catch {
    return [];
  }
}
