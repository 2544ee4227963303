import { canHaveLabel, isCentreCell, isStarCell, type PawnPlace, setPawnSizeAndPositionInCell } from './pawnLayout';

/** The store's data about a pawn. Cells are numbered as they appear on the screen. */
export interface PawnInfo {
  cell: number;
  /** The number of pawns of its own colour on its cell, including itself. */
  shareSelf: number;
  /** The number of pawns of other colours on its cell. */
  shareOpp: number;
  /** The place of its colour among those on its cell, from 1, in order of arrival. */
  colourOrder: number;
  /** Whether it is the last of its colour on its cell, which is the only one drawn. */
  isTopMost: boolean;
  /** Whether the latest move sent it back to its start. */
  isKilled: boolean;
}

/**
 * How a resting pawn is drawn. The store's counts change when another pawn starts to walk to its cell, but it must not
 * make room before that pawn has landed. So `appearanceAfterChange` only applies what must not wait, such as smaller
 * counts, and `appearanceAfterLanding` the rest.
 */
export interface PawnAppearance {
  place: PawnPlace;
  isShrunk: boolean;
  /** Whether the cell has the label "Safe Zone". */
  hasLabel: boolean;
  /** The number drawn on its head, if it is more than 1. */
  count: number;
  /** Whether the cell holds two or more pawns of this colour, or of others. While points are shown, it has a star. */
  isCrowded: boolean;
  isHidden: boolean;
  /** `shareSelf` and `isKilled` at the latest landing, by which `becameSafe` recognises a change. */
  lastCount: number;
  wasKilled: boolean;
}

const isOnCrowdedCell = ({ shareSelf, shareOpp }: PawnInfo) => shareSelf > 1 || shareOpp > 1;

const placeOf = ({ shareOpp, colourOrder }: PawnInfo) => setPawnSizeAndPositionInCell(shareOpp, colourOrder);

/** Returns the appearance of a pawn that has just been rendered or landed. Its count and label are added later. */
export const initialAppearance = (pawn: PawnInfo): PawnAppearance => ({
  place: placeOf(pawn),
  isShrunk: false,
  hasLabel: false,
  count: 0,
  isCrowded: isOnCrowdedCell(pawn),
  isHidden: false,
  lastCount: pawn.shareSelf,
  wasKilled: false,
});

/** Returns the appearance after a walk to or from the pawn's cell, or after all pawns were placed again. */
export function appearanceAfterLanding(appearance: PawnAppearance, pawn: PawnInfo): PawnAppearance {
  const { cell, shareSelf, shareOpp, isTopMost, isKilled } = pawn;
  // A shared cell is labelled as safe: two pawns of one colour protect each other, and other colours can only join a
  // pawn where they don't capture it.
  const isShared = shareSelf > 1 || shareOpp > 0;
  return {
    place: shareOpp > 0 ? placeOf(pawn) : appearance.place,
    isShrunk: appearance.isShrunk || shareOpp > 0,
    hasLabel: canHaveLabel(cell) && (appearance.hasLabel || isShared || isStarCell(cell)),
    count: isShared ? shareSelf : appearance.count,
    isCrowded: isOnCrowdedCell(pawn),
    isHidden: appearance.isHidden || !isTopMost,
    lastCount: shareSelf,
    wasKilled: isKilled,
  };
}

/** Whether an open cell has just become safe, because a second pawn of the same colour has landed there. */
export const becameSafe = ({ lastCount, wasKilled }: PawnAppearance, { cell, shareSelf, isKilled }: PawnInfo) =>
  shareSelf === 2 && lastCount === 1 && !wasKilled && !isKilled && canHaveLabel(cell) && !isStarCell(cell);

/** Applies the changes that show immediately: other pawns leave the cell, or this one is now on top. */
export function appearanceAfterChange(appearance: PawnAppearance, before: PawnInfo, pawn: PawnInfo): PawnAppearance {
  const { cell, shareSelf, shareOpp, isTopMost } = pawn;
  const next = { ...appearance };
  next.isCrowded &&= cell === before.cell && isOnCrowdedCell(pawn);
  const keepsLabel = shareSelf > 1 || isStarCell(cell);
  const haveOtherColoursLeft = shareOpp !== before.shareOpp && shareOpp < 1;
  if (haveOtherColoursLeft && appearance.isShrunk) {
    next.isShrunk = false;
    next.place = placeOf(pawn);
    next.hasLabel &&= keepsLabel;
  }
  if (shareSelf !== before.shareSelf) {
    if (shareSelf < appearance.count) {
      next.hasLabel &&= keepsLabel;
      next.count = shareSelf;
      next.lastCount = shareSelf;
    } else if (shareSelf > 2) {
      // If one of three pawns leaves again, the other two have not just made the cell safe.
      next.lastCount = shareSelf;
    }
  }
  // This pawn itself has moved. That matters on slow phones and after a reconnection, when its marks are not reset.
  if (cell !== before.cell) next.hasLabel &&= isStarCell(cell);
  if (isTopMost && !before.isTopMost) next.isHidden = false;
  return next;
}

export const hasReachedCentre = (cell: number, oldCell: number) => isCentreCell(cell) && cell !== oldCell;
