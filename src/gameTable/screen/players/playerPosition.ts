import { useSelector } from 'react-redux';
import { type RootState, store } from '@/src/core/store';
import type { Quadrant } from '../../engine/GameTableState';

export const getPlayerPosition = (playerId = 0): Quadrant | undefined =>
  store.getState().gameTable.playerQuadMap[playerId];

/** Returns the player's seat and follows its changes. Players without a seat are treated as bottom left. */
export function usePlayerPosition(playerId: number): { playerQuadrant: Quadrant } {
  const playerQuadrant = useSelector(({ gameTable }: RootState) => gameTable.playerQuadMap[playerId] ?? 1);
  return { playerQuadrant };
}
