import { pendingCaptures } from './pendingCaptures';

/** What the board reads about its pawns while they move. It is not in the store, so changes don't render anything. */
export const gameTableGetterSetters = {
  /** The pawns on each position 1 to 76, in order of arrival; the last one is on top. */
  CellToPawnMap: [] as string[][],
  /** Captures that wait until the capturing pawn has landed. */
  get PawnKilledAnimationQueue() {
    return pendingCaptures();
  },
};
