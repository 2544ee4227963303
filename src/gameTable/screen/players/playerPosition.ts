import { useSelector } from 'react-redux';
import { type RootState, store } from '@/src/core/store';
import type { Quadrant } from '../../engine/GameTableState';

/** The player's seat at this moment. */
export const getPlayerPosition = (playerId = 0): Quadrant | undefined =>
  store.getState().gameTable.playerQuadMap[playerId];

/** Kept current. A player without a seat counts as at the bottom left. */
export function usePlayerPosition(playerId: number): { playerQuadrant: Quadrant } {
  const playerQuadrant = useSelector(({ gameTable }: RootState) => gameTable.playerQuadMap[playerId] ?? 1);
  return { playerQuadrant };
}
