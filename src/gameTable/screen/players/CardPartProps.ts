import type { Quadrant } from '../../engine/GameTableState';

/** The props of most parts of a player's card, such as the name. Everything else is read from the store. */
export interface CardPartProps {
  /** The player's seat: 1 bottom left, 2 top left, 3 top right, 4 bottom right. */
  userHome: Quadrant;
  playerId: number;
}
