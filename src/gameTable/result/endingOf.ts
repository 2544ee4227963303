import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import type { GameTableState } from '../engine/GameTableState';

/** Values of `gameEndSubType`: whose connection caused the match to be cancelled, as seen by the player. */
const GAME_END_SUB_TYPE = { OPPONENTS_CONNECTION: 1, OWN_CONNECTION: 2 } as const;

type Ending =
  /** The match is still running, or there is none. */
  | 'none'
  | 'resultPage'
  /** The opponent did not connect: a dialog says so and starts a new search. */
  | 'rematch'
  /** The player did not connect: a dialog says so. */
  | 'ownConnectionLost';

/** Returns the player's own entry in the result, which is missing until the match is over. */
export const ownResult = ({ gameResult, userInfo }: GameTableState) => gameResult.endGameInfo?.[userInfo.playerId ?? 0];

export const isTournament = ({ tournamentInfo }: GameTableState) => Object.keys(tournamentInfo).length > 0;

/** Returns what to show the player once the match is over. `dialogs` says which of the two dialogs are enabled. */
export function endingOf(
  { gameTable, gameSearch }: Pick<RootState, 'gameTable' | 'gameSearch'>,
  dialogs: { showMatchCancelledModal: boolean; showGameTableNoInternetModal: boolean },
): Ending {
  const { resultType = BATTLE_RESULT_TYPE.NO_RESULT, gameEndSubType } = ownResult(gameTable) ?? {};
  if (resultType === BATTLE_RESULT_TYPE.NO_RESULT) return 'none';
  if (isTournament(gameTable)) return 'resultPage';
  const { battleTemplate, battleType } = gameSearch.gameState;
  // There is no battle to search for again if the player opened the match by a link. A contest's search can't be
  // cancelled, so it must not start by itself.
  const canRematch = Boolean(battleTemplate) && battleType !== BATTLE_TYPE.CONTEST;
  if (gameEndSubType === GAME_END_SUB_TYPE.OPPONENTS_CONNECTION && canRematch && dialogs.showMatchCancelledModal) {
    return 'rematch';
  }
  if (gameEndSubType === GAME_END_SUB_TYPE.OWN_CONNECTION && dialogs.showGameTableNoInternetModal)
    return 'ownConnectionLost';
  return 'resultPage';
}
