import { roundTo2 } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import type { BattleKind } from './battleKind';
import type { OwnSearch } from './ownSearch';

export interface PlayButtonInputs {
  battle: Pick<BattleTile, 'entryValue' | 'isScheduled' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>;
  kind: BattleKind;
  /** Whether the player has joined this contest. */
  isUserJoined: boolean;
  /** Whether the balance is enough for the entry fee. */
  isEnough: boolean;
  /** Whether the player is already searching for opponents, here or in another battle. */
  search: OwnSearch;
  /** False while a timed table is closed, and if a contest has been cancelled. */
  isLive: boolean;
  /**
   * Whether the battle's tile shows a status text, such as "Player waiting". Always true for buttons outside a tile.
   */
  hasStatusText: boolean;
  /** Whether the buttons of instant contests look different ("request", "requested"). */
  enableInstantButton: boolean;
}

export interface PlayButtonState {
  /** "limit": no free battles are left. "request", "requested": a match that starts as soon as an opponent joins. */
  mode: 'limit' | 'requested' | 'request' | 'standard';
  /** Yellow if the balance is too low, grey if the battle is closed. */
  color: 'GREEN' | 'YELLOW' | 'GRAY';
  isDimmed: boolean;
  /** What a tap does. "enter" starts the checks before a battle. Undefined: the button is disabled. */
  tap?: 'enter' | 'showSearchToast';
}

/** Whether the battle is free, but used up for today: for this player, or for all players (the "global limit"). */
export const areFreeBattlesUsedUp = ({
  entryValue,
  freeBattlesRemaining,
  freeBattleGlobalLimitExpired,
}: Pick<BattleTile, 'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired'>) =>
  entryValue === 0 && (freeBattleGlobalLimitExpired || freeBattlesRemaining === 0);

/** Returns how a battle's play button looks, and what it does. */
export function playButtonState(inputs: PlayButtonInputs): PlayButtonState {
  const { battle, kind, isUserJoined, isEnough, search, isLive } = inputs;
  if (areFreeBattlesUsedUp(battle)) return { mode: 'limit', color: 'GREEN', isDimmed: false };
  const mode = buttonMode(inputs);
  const liveColor = isEnough ? 'GREEN' : 'YELLOW';
  const color = isLive ? liveColor : 'GRAY';
  // This button leads back to the search, even if the battle has closed, so it is never dimmed.
  if (mode === 'requested') return { mode, color, isDimmed: false, tap: 'enter' };

  const enterIfLive = isLive ? 'enter' : undefined;
  const isJoined = kind === 'pooling' && isUserJoined;
  const isDimmed = isJoined || search !== 'none';
  if (mode === 'request') return { mode, color, isDimmed, tap: isDimmed ? undefined : enterIfLive };
  if (isJoined || (battle.isScheduled && !isLive)) return { mode, color, isDimmed };
  // A tap during another search shows a toast, even if this contest has been cancelled.
  return { mode, color, isDimmed, tap: search === 'elsewhere' ? 'showSearchToast' : enterIfLive };
}

function buttonMode({ battle, kind, search, isLive, hasStatusText, enableInstantButton }: PlayButtonInputs) {
  if (kind !== 'instant' || !enableInstantButton) return 'standard';
  if (search === 'here') return 'requested';
  // If the status text says that a player is waiting, there is no need to request a match.
  return !hasStatusText && (isLive || !battle.isScheduled) ? 'request' : 'standard';
}

/** Returns the text of the button, which is usually the entry fee. */
export function entryLabel({ battle: { entryValue }, kind, isUserJoined }: PlayButtonInputs, textPrefix = ''): string {
  if (kind === 'pooling' && isUserJoined) return 'Joined';
  return entryValue === 0 ? DEFAULT.free : `${textPrefix}₹${roundTo2(entryValue)}`;
}

/** Returns the name of the button that screen readers announce: the entry fee and the prize. */
export function entryName(battle: BattleTile, textPrefix = 'Play for '): string {
  const { entryValue, winnerPrizeAmount, battleRewardType } = battle;
  const fee = entryValue === 0 ? 'Play for free' : `${textPrefix}₹${roundTo2(entryValue)}`;
  const prize = roundTo2(winnerPrizeAmount);
  const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  return `${fee}, prize ${isCredits ? `${prize} discount credits` : `₹${prize}`}`;
}
