import { useCallback } from 'react';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import type { GameTableState } from '../../engine/GameTableState';
import { gameTableGetterSetters } from '../../engine/gameTableGetterSetters';
import type { PawnInfo } from './pawnAppearance';
import { findPawnsAtCellOfSameColor, orderOfPawns } from './pawnLayout';

export interface PawnRecord extends PawnInfo {
  id: string;
  /** Where the latest move began. */
  oldCell: number;
  /** The id of its player. */
  owner: number;
  isOwn: boolean;
  /** The points that it has earned. Missing unless the user has chosen to see them. */
  points?: string;
  isGameOver: boolean;
}

/** Returns the data of a pawn's view. All values are primitive, so it re-renders only when one of them changes. */
export function usePawn(id: string): PawnRecord {
  // Keep the selector between renders: a render that is restarted must get the same record again, or it never finishes.
  const select = useCallback(({ gameTable }: RootState) => pawnOf(gameTable, id), [id]);
  return useShallowSelector(select);
}

/** Whether the user can move this pawn now. Not in `PawnRecord`, since each roll would re-render several pawns. */
export function canPick({ pawns, userInfo, diceRolled }: GameTableState, id: string): boolean {
  const pawn = pawns[id];
  const isOwn = pawn?.owner === (userInfo.playerId ?? 0);
  return isOwn && diceRolled && pawn?.servVars?.canSelect === 'true';
}

/** Whether it is the player's turn and they have not rolled yet. */
export function isBeforeRoll({ turnInfo, diceRolled, gameState }: GameTableState, playerId: number): boolean {
  const { isDiceRevealed, isTurnProcessed } = gameState.servVars;
  // `diceRolled` is false again once a pawn has been picked. The server's flags stay set until the next turn.
  const hasRolled = diceRolled || isDiceRevealed === 'true' || isTurnProcessed === 'true';
  return (turnInfo.playerId ?? 0) === playerId && !hasRolled;
}

function pawnOf(table: GameTableState, id: string): PawnRecord {
  const { pawns, homeColor, userInfo, gameResult, showPawnPoints } = table;
  const pawn = pawns[id];
  const { owner = 0, positionId = 1, oldPositionId = positionId, isKilled = false, servVars = {} } = pawn ?? {};
  const idsOnCell = gameTableGetterSetters.CellToPawnMap[positionId] ?? [];
  const isTopMost = findPawnsAtCellOfSameColor(idsOnCell, id).at(-1) === id;
  return {
    id,
    // The server numbers all positions as the green player sees them. Cells are numbered as this user sees them.
    cell: pawnIdConversonAccordingToUser(homeColor, positionId),
    oldCell: pawnIdConversonAccordingToUser(homeColor, oldPositionId),
    shareSelf: Number(servVars.shareSelf ?? 0),
    shareOpp: Number(servVars.shareOpp ?? 0),
    colourOrder: orderOfPawns(idsOnCell, id),
    isTopMost,
    isKilled,
    owner,
    isOwn: owner === (userInfo.playerId ?? 0),
    points: showPawnPoints ? (servVars.score ?? '0') : undefined,
    isGameOver: Object.keys(gameResult).length > 0,
  };
}
