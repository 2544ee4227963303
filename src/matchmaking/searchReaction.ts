import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import type { GameSearchState } from './state/gameSearch';

type Status = GameSearchState['status'];

export const isMatched = (status: Status) => status === 'MATCH_FOUND' || status === 'RESUME_GAME';

type SearchReaction =
  | 'wait'
  /** The server may not have begun the search that it has just accepted. */
  | 'lookAgain'
  | 'openTable'
  /** A match came after the player was told that there is no line. */
  | 'keepFromTable'
  | 'offerRetry'
  | 'endContest'
  | 'showMessage'
  | 'goToLobby';

interface Watcher {
  /** The status before. */
  before: Status;
  /** The server was known to search, or to have found a match. */
  isFollowing: boolean;
  isTableAllowed: boolean;
  /** The server was asked again how the search stands. */
  hasLookedAgain: boolean;
}

/** What a new status of the search means for who looks at it. */
export function reactionTo(
  { status, gameState }: Pick<GameSearchState, 'status' | 'gameState'>,
  { before, isFollowing, isTableAllowed, hasLookedAgain }: Watcher,
): SearchReaction {
  if (isMatched(status)) return isTableAllowed ? 'openTable' : 'keepFromTable';
  // A dialog tells already how it ends, and is left by the player alone.
  if (!isTableAllowed) return 'wait';
  // Left in another window, ended while there was no line, or forgotten by the server: nothing more will come.
  const isGone = isFollowing && before !== 'IDLE_MESSAGE';
  if (status === 'IDLE' && isGone && before === 'NONE' && !hasLookedAgain) return 'lookAgain';
  if (status === 'IDLE') return isGone ? 'goToLobby' : 'wait';
  if (status !== 'IDLE_MESSAGE') return 'wait';
  if (!gameState.battleTemplate) return isGone ? 'goToLobby' : 'showMessage';
  // The end of an earlier search, told late, is not that of one that has yet to begin.
  if (!isFollowing) return 'wait';
  return gameState.battleType === BATTLE_TYPE.CONTEST ? 'endContest' : 'offerRetry';
}
