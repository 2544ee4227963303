import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import type { GameSearchState } from './state/gameSearch';

type Status = GameSearchState['status'];

export const isMatched = (status: Status) => status === 'MATCH_FOUND' || status === 'RESUME_GAME';

type SearchReaction =
  | 'wait'
  /** Ask again: the server may not have started the search that it has just accepted. */
  | 'lookAgain'
  | 'openTable'
  /** A match was found after the player was told that there is no connection. */
  | 'keepFromTable'
  | 'offerRetry'
  | 'endContest'
  | 'showMessage'
  | 'goToLobby';

interface SearchContext {
  /** The previous status. */
  before: Status;
  /** Whether the server was known to be searching, or to have found a match. */
  isFollowing: boolean;
  isTableAllowed: boolean;
  /** Whether the server has already been asked for the status again. */
  hasLookedAgain: boolean;
}

/** Returns how the search screen must react to a new status. */
export function reactionTo(
  { status, gameState }: Pick<GameSearchState, 'status' | 'gameState'>,
  { before, isFollowing, isTableAllowed, hasLookedAgain }: SearchContext,
): SearchReaction {
  if (isMatched(status)) return isTableAllowed ? 'openTable' : 'keepFromTable';
  // A dialog already says how the search ends, and only the player can close it.
  if (!isTableAllowed) return 'wait';
  // Cancelled in another window, ended while offline, or forgotten by the server: no other status will follow.
  const isGone = isFollowing && before !== 'IDLE_MESSAGE';
  if (status === 'IDLE' && isGone && before === 'NONE' && !hasLookedAgain) return 'lookAgain';
  if (status === 'IDLE') return isGone ? 'goToLobby' : 'wait';
  if (status !== 'IDLE_MESSAGE') return 'wait';
  if (!gameState.battleTemplate) return isGone ? 'goToLobby' : 'showMessage';
  // A late status about the end of an earlier search doesn't end one that has yet to start.
  if (!isFollowing) return 'wait';
  return gameState.battleType === BATTLE_TYPE.CONTEST ? 'endContest' : 'offerRetry';
}
