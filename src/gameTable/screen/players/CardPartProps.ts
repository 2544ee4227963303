import type { Quadrant } from '../../engine/GameTableState';

/** The props of each part of a player's card. Everything else is read from the store. */
export interface CardPartProps {
  userHome: Quadrant;
  playerId: number;
}
