import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import type { TournamentInfo } from '../../engine/GameTableState';
import type { PrizeDetail } from './PrizeDistribution';

/** What the lobby told about the battle, if the player came from there. */
interface BattleTemplate {
  winningAmount?: number;
  battleRewardType?: BATTLE_REWARD_TYPE;
}

type TopRowChip =
  | { kind: 'none' | 'practice' }
  | { kind: 'round'; text: string }
  | { kind: 'prizes'; prizeDetails: PrizeDetail[]; battleRewardType: BATTLE_REWARD_TYPE };

interface TopRowInputs {
  /** A snapshot has come. */
  isKnown: boolean;
  /** The server's prizes as JSON text. */
  prizeDist?: string;
  /** Has content only in a tournament. */
  tournamentInfo: Partial<TournamentInfo>;
  battleTemplate?: BattleTemplate;
}

export function topRowChip({ isKnown, prizeDist, tournamentInfo, battleTemplate = {} }: TopRowInputs): TopRowChip {
  if (!isKnown) return { kind: 'none' };
  const { name, currentRoundNo, totalRounds } = tournamentInfo;
  if (name !== undefined) return { kind: 'round', text: `Round ${currentRoundNo}/${totalRounds} • ${name}` };
  const { winningAmount, battleRewardType = BATTLE_REWARD_TYPE.CASH } = battleTemplate;
  const prizeDetails = prizesIn(prizeDist);
  // Whoever opens the table by its address has no template, but plays for the same prizes.
  const isForPrizes = winningAmount || prizeDetails.some(({ prizeAwarded }) => prizeAwarded > 0);
  return isForPrizes ? { kind: 'prizes', prizeDetails, battleRewardType } : { kind: 'practice' };
}

function prizesIn(prizeDist = '{}'): PrizeDetail[] {
  try {
    const { prizeDetails } = JSON.parse(prizeDist) as { prizeDetails?: PrizeDetail[] };
    return Array.isArray(prizeDetails) ? prizeDetails : [];
  } catch {
    return [];
  }
}
