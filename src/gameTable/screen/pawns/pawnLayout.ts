import { homePoints, safeZonePoints } from '../../engine/boardGeometry';

/** Size and offsets of a pawn in its cell, as fractions of the cell. */
export interface PawnPlace {
  size: number;
  top: number;
  left: number;
}

const normalPawnHeightWidth: PawnPlace = { size: 1, top: -0.14, left: 0 };

/** The corner of each colour, by order of arrival from 1: lower left, upper right, upper left, lower right. */
const topAndLeftAlignmentOfPawnInACellWrtPlayer = [
  { top: 0, left: 0 },
  { top: 0.32, left: -0.05 },
  { top: -0.12, left: 0.42 },
  { top: -0.12, left: -0.05 },
  { top: 0.32, left: 0.42 },
];

/** Alone or among pawns of its colour, a pawn fills the cell. Beside others (`shareOpp`), each colour gets a corner. */
export function setPawnSizeAndPositionInCell(shareOpp: number, colourOrder: number): PawnPlace {
  if (shareOpp === 0) return normalPawnHeightWidth;
  return { size: 0.65, ...(topAndLeftAlignmentOfPawnInACellWrtPlayer[colourOrder] ?? { top: 0, left: 0 }) };
}

/** Pawn ids begin with the letter of their colour. */
const colourOf = (id: string) => id.charAt(0);

/** Returns the place of the pawn's colour among those on its cell, from 1, in order of arrival. */
export const orderOfPawns = (idsOnCell: readonly string[], id: string): number =>
  [...new Set(idsOnCell.map(colourOf))].indexOf(colourOf(id)) + 1;

export const findPawnsAtCellOfSameColor = (idsOnCell: readonly string[], id: string): string[] =>
  idsOnCell.filter((other) => colourOf(other) === colourOf(id));

/** Pawns further down cover those above them, and pawns that can be picked cover their neighbours. */
export function zIndexOfPawns(y: number, colourOrder: number, canPick: boolean): number {
  const base = Math.trunc(y);
  if (canPick) return base + 5;
  const isInLowerHalfOfCell = colourOrder === 1 || colourOrder === 4;
  return isInLowerHalfOfCell ? base + 3 : base;
}

export const WALKING_PAWN_Z = 1000;

/** Whether the cell has a star on the board: pawns there are safe, whatever their colour. */
export const isStarCell = (cell: number) => safeZonePoints.extraSafeZones.includes(cell);
export const isCentreCell = (cell: number) => homePoints.includes(cell);

/** Whether the cell may get the label "Safe Zone": all on the ring (1 to 52) except start cells, which need none. */
export const canHaveLabel = (cell: number) => cell <= 52 && !safeZonePoints.coloredSafeZones.includes(cell);
