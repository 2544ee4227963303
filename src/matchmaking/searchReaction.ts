import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import type { GameSearchState } from './state/gameSearch';

type Status = GameSearchState['status'];

export const isMatched = (status: Status) => status === 'MATCH_FOUND' || status === 'RESUME_GAME';

type SearchReaction =
  | 'wait'
  /** Request the status again: the server may not have started the search that it has just accepted. */
  | 'recheck'
  | 'openTable'
  /** Don't open the table: see `isTableAllowed`. */
  | 'ignoreMatch'
  /** No opponents were found in time. */
  | 'offerRetry'
  | 'endContest'
  | 'showMessage'
  /** Also shows the message, if any. */
  | 'goToLobby';

interface SearchContext {
  previousStatus: Status;
  /** Whether the server has confirmed that it is searching. */
  hasStarted: boolean;
  /** False once the player was told that they have lost the connection for too long, and get a refund. */
  isTableAllowed: boolean;
  /** Whether the status has already been requested again. */
  isRechecked: boolean;
}

/** Returns how the search screen must react. "IDLE" means no search or match, "IDLE_MESSAGE" the same with a reason. */
export function reactionTo(
  { status, gameState }: Pick<GameSearchState, 'status' | 'gameState'>,
  { previousStatus, hasStarted, isTableAllowed, isRechecked }: SearchContext,
): SearchReaction {
  if (isMatched(status)) return isTableAllowed ? 'openTable' : 'ignoreMatch';
  // A dialog already says how the search ends, and only the player can close it.
  if (!isTableAllowed) return 'wait';
  // If a search that has started is idle, it was cancelled in another window, has ended while the app was offline, or
  // was forgotten by the server. After IDLE_MESSAGE, the player already knows that it has ended.
  const isGone = hasStarted && previousStatus !== 'IDLE_MESSAGE';
  if (status === 'IDLE' && isGone && previousStatus === 'NONE' && !isRechecked) return 'recheck';
  if (status === 'IDLE') return isGone ? 'goToLobby' : 'wait';
  if (status !== 'IDLE_MESSAGE') return 'wait';
  // The server leaves out the battle if it would be pointless to search for it again. Then don't offer that.
  if (!gameState.battleTemplate) return isGone ? 'goToLobby' : 'showMessage';
  // This status is about an earlier search, since the current one has yet to start.
  if (!hasStarted) return 'wait';
  return gameState.battleType === BATTLE_TYPE.CONTEST ? 'endContest' : 'offerRetry';
}
