import { isCentreCell, isLabelled, isStarCell, type PawnPlace, setPawnSizeAndPositionInCell } from './pawnLayout';

/** The store's data about a pawn. Cells are numbered as they appear on the screen. */
export interface PawnInfo {
  cell: number;
  /** The number of pawns of its own colour on its cell, including itself. */
  shareSelf: number;
  /** The number of pawns of other colours on its cell. */
  shareOpp: number;
  colourOrder: number;
  /** Whether it is the last of its colour on its cell, which is the only one drawn. */
  isTopMost: boolean;
  isKilled: boolean;
}

/**
 * How a resting pawn is drawn. The store's counts change when a pawn starts to walk, but the pawns on its target cell
 * must not make room before it has landed. So landings update the look; only smaller counts apply immediately.
 */
export interface PawnAppearance {
  place: PawnPlace;
  isShrunk: boolean;
  hasLabel: boolean;
  count: number;
  isHidden: boolean;
  lastCount: number;
  wasKilled: boolean;
}

const placeOf = ({ shareOpp, colourOrder }: PawnInfo) => setPawnSizeAndPositionInCell(shareOpp, colourOrder);

/** The look of a pawn that has just come to rest. */
export const initialAppearance = (pawn: PawnInfo): PawnAppearance => ({
  place: placeOf(pawn),
  isShrunk: false,
  hasLabel: false,
  count: 0,
  isHidden: false,
  lastCount: pawn.shareSelf,
  wasKilled: false,
});

/** The look after a pawn has landed on this pawn's cell or left it, or after all pawns were placed again. */
export function appearanceAfterLanding(appearance: PawnAppearance, pawn: PawnInfo): PawnAppearance {
  const { cell, shareSelf, shareOpp, isTopMost, isKilled } = pawn;
  const isShared = shareSelf > 1 || shareOpp > 0;
  return {
    place: shareOpp > 0 ? placeOf(pawn) : appearance.place,
    isShrunk: appearance.isShrunk || shareOpp > 0,
    hasLabel: isLabelled(cell) && (appearance.hasLabel || isShared || isStarCell(cell)),
    count: isShared ? shareSelf : appearance.count,
    isHidden: appearance.isHidden || !isTopMost,
    lastCount: shareSelf,
    wasKilled: isKilled,
  };
}

/** Whether a second pawn of the same colour has made an open cell safe. */
export const becameSafe = ({ lastCount, wasKilled }: PawnAppearance, { cell, shareSelf, isKilled }: PawnInfo) =>
  shareSelf === 2 && lastCount === 1 && !wasKilled && !isKilled && isLabelled(cell) && !isStarCell(cell);

/** Applies the changes that show immediately: other pawns leave the cell, or this pawn is now on top. */
export function appearanceAfterChange(appearance: PawnAppearance, before: PawnInfo, pawn: PawnInfo): PawnAppearance {
  const { cell, shareSelf, shareOpp, isTopMost } = pawn;
  const next = { ...appearance };
  const keepsLabel = shareSelf > 1 || isStarCell(cell);
  if (shareOpp !== before.shareOpp && shareOpp < 1 && appearance.isShrunk) {
    next.isShrunk = false;
    next.place = placeOf(pawn);
    next.hasLabel &&= keepsLabel;
  }
  if (shareSelf !== before.shareSelf) {
    if (shareSelf < appearance.count) {
      next.hasLabel &&= keepsLabel;
      next.count = shareSelf;
      next.lastCount = shareSelf;
    } else if (shareSelf > 2) next.lastCount = shareSelf;
  }
  // Only plain pawns keep their look during a walk; other pawns get a new one when they land.
  if (cell !== before.cell) next.hasLabel &&= isStarCell(cell);
  if (isTopMost && !before.isTopMost) next.isHidden = false;
  return next;
}

export const hasReachedCentre = (cell: number, oldCell: number) => isCentreCell(cell) && cell !== oldCell;
