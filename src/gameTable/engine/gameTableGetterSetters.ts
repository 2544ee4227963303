import { parkedCaptures } from './parkedCaptures';

/** What the board reads while pawns move. It changes without a word to anybody. */
export const gameTableGetterSetters = {
  /** The pawns on each position 1 to 76, in the order they came; the last one lies on top. */
  CellToPawnMap: [] as string[][],
  /** Captures that wait until the capturing pawn has landed. */
  get PawnKilledAnimationQueue() {
    return parkedCaptures();
  },
};
