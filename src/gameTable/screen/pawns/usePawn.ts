import { useCallback } from 'react';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import type { GameTableState } from '../../engine/GameTableState';
import { gameTableGetterSetters } from '../../engine/gameTableGetterSetters';
import { findPawnsAtCellOfSameColor, orderOfPawns } from './pawnLayout';
import type { PawnFacts } from './pawnLook';

export interface PawnRecord extends PawnFacts {
  id: string;
  /** Where the latest move began. */
  oldCell: number;
  owner: number;
  isOwn: boolean;
  /** Shown instead of the count, while the player wants that. */
  points?: string;
  isGameOver: boolean;
}

/** What one pawn's view has to know. Its values are plain, so that it draws again only when one of them changes. */
export function usePawn(id: string): PawnRecord {
  // One selector for all drawings: a drawing that begins anew must meet the same record again, or it never ends.
  const select = useCallback(({ gameTable }: RootState) => pawnOf(gameTable, id), [id]);
  return useShallowSelector(select);
}

/** Not part of the pawn's record: each roll and pick changes it for many pawns that are not to be drawn anew for it. */
export function canPick({ pawns, userInfo, diceRolled }: GameTableState, id: string): boolean {
  const pawn = pawns[id];
  const isOwn = pawn?.owner === (userInfo.playerId ?? 0);
  return isOwn && diceRolled && pawn?.servVars?.canSelect === 'true';
}

/** Whether a player is on turn and has not rolled. */
export function isBeforeRoll({ turnInfo, diceRolled, gameState }: GameTableState, playerId: number): boolean {
  const { isDiceRevealed, isTurnProcessed } = gameState.servVars;
  // The server's word holds also after the pick, until the turn passes.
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
