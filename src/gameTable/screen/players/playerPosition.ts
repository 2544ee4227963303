import { useSelector } from 'react-redux';
import { type RootState, store } from '@/src/core/store';
import type { Quadrant } from '../../engine/GameTableState';

/** Returns the player's current seat: 1 bottom left, 2 top left, 3 top right, 4 bottom right. */
export const getPlayerPosition = (playerId = 0): Quadrant | undefined =>
  store.getState().gameTable.playerQuadMap[playerId];

/** The same as a hook. Players without a seat are treated as bottom left. */
export function usePlayerPosition(playerId: number): { playerQuadrant: Quadrant } {
  const playerQuadrant = useSelector(({ gameTable }: RootState) => gameTable.playerQuadMap[playerId] ?? 1);
  return { playerQuadrant };
}
