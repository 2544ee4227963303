import { isCentreCell, isLabelled, isStarCell, type PawnPlace, setPawnSizeAndPositionInCell } from './pawnLayout';

/** What the store says of a pawn, in screen cells. */
export interface PawnFacts {
  cell: number;
  /** How many pawns of its own colour stand on its cell, itself included. */
  shareSelf: number;
  /** How many of other colours. */
  shareOpp: number;
  colourOrder: number;
  /** The last of its colour on its cell is the one that is drawn. */
  isTopMost: boolean;
  isKilled: boolean;
}

/**
 * How a resting pawn is drawn. The counts in the store change when a pawn sets out, but the pawns on its goal
 * must not make room before it has landed: so this follows notices of landings, and only smaller counts at once.
 */
export interface PawnLook {
  place: PawnPlace;
  isShrunk: boolean;
  hasLabel: boolean;
  count: number;
  isHidden: boolean;
  lastCount: number;
  wasKilled: boolean;
}

const placeOf = ({ shareOpp, colourOrder }: PawnFacts) => setPawnSizeAndPositionInCell(shareOpp, colourOrder);

/** Of a pawn that has just come to rest. */
export const freshLook = (pawn: PawnFacts): PawnLook => ({
  place: placeOf(pawn),
  isShrunk: false,
  hasLabel: false,
  count: 0,
  isHidden: false,
  lastCount: pawn.shareSelf,
  wasKilled: false,
});

/** After a pawn has landed on this one's cell or left it, or after the pawns were set up anew. */
export function lookAfterLanding(look: PawnLook, pawn: PawnFacts): PawnLook {
  const { cell, shareSelf, shareOpp, isTopMost, isKilled } = pawn;
  const isShared = shareSelf > 1 || shareOpp > 0;
  return {
    place: shareOpp > 0 ? placeOf(pawn) : look.place,
    isShrunk: look.isShrunk || shareOpp > 0,
    hasLabel: isLabelled(cell) && (look.hasLabel || isShared || isStarCell(cell)),
    count: isShared ? shareSelf : look.count,
    isHidden: look.isHidden || !isTopMost,
    lastCount: shareSelf,
    wasKilled: isKilled,
  };
}

/** A second pawn of the colour has made an open cell safe. */
export const isMadeSafe = ({ lastCount, wasKilled }: PawnLook, { cell, shareSelf, isKilled }: PawnFacts) =>
  shareSelf === 2 && lastCount === 1 && !wasKilled && !isKilled && isLabelled(cell) && !isStarCell(cell);

/** What shows at once: others leave the cell, or this pawn becomes the one on top. */
export function lookAfterChange(look: PawnLook, before: PawnFacts, pawn: PawnFacts): PawnLook {
  const { cell, shareSelf, shareOpp, isTopMost } = pawn;
  const next = { ...look };
  const keepsLabel = shareSelf > 1 || isStarCell(cell);
  if (shareOpp !== before.shareOpp && shareOpp < 1 && look.isShrunk) {
    next.isShrunk = false;
    next.place = placeOf(pawn);
    next.hasLabel &&= keepsLabel;
  }
  if (shareSelf !== before.shareSelf) {
    if (shareSelf < look.count) {
      next.hasLabel &&= keepsLabel;
      next.count = shareSelf;
      next.lastCount = shareSelf;
    } else if (shareSelf > 2) next.lastCount = shareSelf;
  }
  // Only a picture that lives through a walk comes to another cell.
  if (cell !== before.cell) next.hasLabel &&= isStarCell(cell);
  if (isTopMost && !before.isTopMost) next.isHidden = false;
  return next;
}

export const hasReachedCentre = (cell: number, oldCell: number) => isCentreCell(cell) && cell !== oldCell;
