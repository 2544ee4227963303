import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import type { GameTableState } from '../engine/GameTableState';

/** For whose line a match was cancelled, in the player's own result. */
const GAME_END_SUB_TYPE = { OPPONENTS_LINE: 1, OWN_LINE: 2 } as const;

type Ending =
  /** The match goes on, or none is known. */
  | 'none'
  | 'resultPage'
  /** The opponent did not arrive: the next search begins by itself. */
  | 'rematch'
  /** The player did not arrive. */
  | 'ownLineBroken';

/** The player's own entry in the result; none before the match is over. */
export const ownResult = ({ gameResult, userInfo }: GameTableState) => gameResult.endGameInfo?.[userInfo.playerId ?? 0];

export const isTournament = ({ tournamentInfo }: GameTableState) => Object.keys(tournamentInfo).length > 0;

/** What the player is shown once the match is over. */
export function endingOf(
  { gameTable, gameSearch }: Pick<RootState, 'gameTable' | 'gameSearch'>,
  dialogs: { showMatchCancelledModal: boolean; showGameTableNoInternetModal: boolean },
): Ending {
  const { resultType = BATTLE_RESULT_TYPE.NO_RESULT, gameEndSubType } = ownResult(gameTable) ?? {};
  if (resultType === BATTLE_RESULT_TYPE.NO_RESULT) return 'none';
  if (isTournament(gameTable)) return 'resultPage';
  // Whoever came by a table's address has no battle to search for again.
  const hasBattle = Boolean(gameSearch.gameState.battleTemplate);
  if (gameEndSubType === GAME_END_SUB_TYPE.OPPONENTS_LINE && hasBattle && dialogs.showMatchCancelledModal) {
    return 'rematch';
  }
  if (gameEndSubType === GAME_END_SUB_TYPE.OWN_LINE && dialogs.showGameTableNoInternetModal) return 'ownLineBroken';
  return 'resultPage';
}
