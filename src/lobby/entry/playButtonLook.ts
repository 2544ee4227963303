import { roundTo2 } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import type { BattleKind } from './battleKind';
import type { OwnSearch } from './ownSearch';

export interface PlayFacts {
  battle: Pick<BattleTile, 'entryValue' | 'isScheduled' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>;
  kind: BattleKind;
  /** The player takes part in this contest. */
  isUserJoined: boolean;
  isEnough: boolean;
  search: OwnSearch;
  /** False outside the hours of a timed table. */
  isLive: boolean;
  /** The tile tells something, such as a player who waits. */
  hasStatus: boolean;
  enableInstantButton: boolean;
}

export interface PlayLook {
  /** "limit": no free battle is left. "requested", "request": of a match that starts as soon as somebody else comes. */
  look: 'limit' | 'requested' | 'request' | 'standard';
  color: 'GREEN' | 'YELLOW' | 'GRAY';
  isDimmed: boolean;
  /** What a tap does; the button is disabled without. */
  tap?: 'enter' | 'tellOfSearch';
}

export const isFreeUsedUp = ({
  entryValue,
  freeBattlesRemaining,
  freeBattleGlobalLimitExpired,
}: Pick<BattleTile, 'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>) =>
  entryValue === 0 && (freeBattleGlobalLimitExpired || freeBattlesRemaining === 0);

/** How a battle's play button looks, and what it does. */
export function playButtonLook(facts: PlayFacts): PlayLook {
  const { battle, kind, isUserJoined, isEnough, search, isLive } = facts;
  if (isFreeUsedUp(battle)) return { look: 'limit', color: 'GREEN', isDimmed: false };
  const look = kindOfButton(facts);
  const liveColor = isEnough ? 'GREEN' : 'YELLOW';
  const color = isLive ? liveColor : 'GRAY';
  const enter = isLive ? 'enter' : undefined;
  // The way back to the search is not to look out of reach.
  if (look === 'requested') return { look, color, isDimmed: false, tap: enter };

  const isJoined = kind === 'pooling' && isUserJoined;
  const isDimmed = isJoined || search !== 'none';
  if (look === 'request') return { look, color, isDimmed, tap: isDimmed ? undefined : enter };
  if (isJoined || (battle.isScheduled && !isLive)) return { look, color, isDimmed };
  return { look, color, isDimmed, tap: search === 'elsewhere' ? 'tellOfSearch' : enter };
}

function kindOfButton({ battle, kind, search, isLive, hasStatus, enableInstantButton }: PlayFacts) {
  if (kind !== 'instant' || !enableInstantButton) return 'standard';
  if (search === 'here') return 'requested';
  return !hasStatus && (isLive || !battle.isScheduled) ? 'request' : 'standard';
}

/** What the entry costs. */
export function entryLabel({ battle: { entryValue }, kind, isUserJoined }: PlayFacts, textPrefix = ''): string {
  if (kind === 'pooling' && isUserJoined) return 'Joined';
  return entryValue === 0 ? DEFAULT.free : `${textPrefix}₹${roundTo2(entryValue)}`;
}

/** For who hears the button: what the entry costs, and what can be won. */
export function entryName(battle: BattleTile, textPrefix = 'Play for '): string {
  const { entryValue, winnerPrizeAmount, battleRewardType } = battle;
  const fee = entryValue === 0 ? 'Play for free' : `${textPrefix}₹${roundTo2(entryValue)}`;
  const prize = roundTo2(winnerPrizeAmount);
  const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  return `${fee}, prize ${isCredits ? `${prize} discount credits` : `₹${prize}`}`;
}
