import { pendingCaptures } from './pendingCaptures';

/** What the board reads while pawns move. Changes don't trigger a render. */
export const gameTableGetterSetters = {
  /** The pawns on each position 1 to 76, in order of arrival; the last one is on top. */
  CellToPawnMap: [] as string[][],
  /** Captures that wait until the capturing pawn has landed. */
  get PawnKilledAnimationQueue() {
    return pendingCaptures();
  },
};
