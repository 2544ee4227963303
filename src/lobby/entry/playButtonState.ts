import { roundTo2 } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import type { BattleKind } from './battleKind';
import type { OwnSearch } from './ownSearch';

export interface PlayButtonInputs {
  battle: Pick<BattleTile, 'entryValue' | 'isScheduled' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>;
  kind: BattleKind;
  /** The player has joined this contest. */
  isUserJoined: boolean;
  isEnough: boolean;
  search: OwnSearch;
  /** False outside the hours of a timed table. */
  isLive: boolean;
  /** False if the tile has no status text, for example about a waiting player. True outside the lobby's tiles. */
  hasStatus: boolean;
  enableInstantButton: boolean;
}

export interface PlayButtonState {
  /** "limit": no free battles are left. "request", "requested": the match starts as soon as an opponent joins. */
  mode: 'limit' | 'requested' | 'request' | 'standard';
  color: 'GREEN' | 'YELLOW' | 'GRAY';
  isDimmed: boolean;
  /** What a tap does. Without it, the button is disabled. */
  tap?: 'enter' | 'showSearchToast';
}

export const isFreeUsedUp = ({
  entryValue,
  freeBattlesRemaining,
  freeBattleGlobalLimitExpired,
}: Pick<BattleTile, 'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>) =>
  entryValue === 0 && (freeBattleGlobalLimitExpired || freeBattlesRemaining === 0);

/** Returns how a battle's play button looks, and what it does. */
export function playButtonState(inputs: PlayButtonInputs): PlayButtonState {
  const { battle, kind, isUserJoined, isEnough, search, isLive } = inputs;
  if (isFreeUsedUp(battle)) return { mode: 'limit', color: 'GREEN', isDimmed: false };
  const mode = buttonMode(inputs);
  const liveColor = isEnough ? 'GREEN' : 'YELLOW';
  const color = isLive ? liveColor : 'GRAY';
  const enter = isLive ? 'enter' : undefined;
  // This button leads back to the search, so it must not look disabled.
  if (mode === 'requested') return { mode, color, isDimmed: false, tap: enter };

  const isJoined = kind === 'pooling' && isUserJoined;
  const isDimmed = isJoined || search !== 'none';
  if (mode === 'request') return { mode, color, isDimmed, tap: isDimmed ? undefined : enter };
  if (isJoined || (battle.isScheduled && !isLive)) return { mode, color, isDimmed };
  return { mode, color, isDimmed, tap: search === 'elsewhere' ? 'showSearchToast' : enter };
}

function buttonMode({ battle, kind, search, isLive, hasStatus, enableInstantButton }: PlayButtonInputs) {
  if (kind !== 'instant' || !enableInstantButton) return 'standard';
  if (search === 'here') return 'requested';
  return !hasStatus && (isLive || !battle.isScheduled) ? 'request' : 'standard';
}

/** Returns the text of the button, which is usually the entry fee. */
export function entryLabel({ battle: { entryValue }, kind, isUserJoined }: PlayButtonInputs, textPrefix = ''): string {
  if (kind === 'pooling' && isUserJoined) return 'Joined';
  return entryValue === 0 ? DEFAULT.free : `${textPrefix}₹${roundTo2(entryValue)}`;
}

/** Returns the accessible name of the button: the entry fee and the prize. */
export function entryName(battle: BattleTile, textPrefix = 'Play for '): string {
  const { entryValue, winnerPrizeAmount, battleRewardType } = battle;
  const fee = entryValue === 0 ? 'Play for free' : `${textPrefix}₹${roundTo2(entryValue)}`;
  const prize = roundTo2(winnerPrizeAmount);
  const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  return `${fee}, prize ${isCredits ? `${prize} discount credits` : `₹${prize}`}`;
}
