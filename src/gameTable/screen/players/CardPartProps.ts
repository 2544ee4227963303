import type { Quadrant } from '../../engine/GameTableState';

/** What each part of a player's card is told; the rest it reads from the store. */
export interface CardPartProps {
  userHome: Quadrant;
  playerId: number;
}
