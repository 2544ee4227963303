import { PAWN_COLORS } from '@/src/ui/theme/PAWN_COLORS';
import type { Quadrant } from './GameTableState';
import { gameTableVariables } from './gameTableVariables';

/** Despite its name, returns true if the record is NOT empty. */
export const checkIfAnObjectIsEmpty = (record: object | null | undefined): boolean =>
  Boolean(record && Object.keys(record).length > 0);

export const isEmpty = (value: string | readonly unknown[] | null | undefined): boolean => !value?.length;

export const getLengthOfANumber = (value: number): number => String(value).length;

/**
 * Returns the battle id from a table's socket address ("...__g_key_4711_x&playerId=9" gives "4711"). It is used as a
 * file name, so only letters, digits and hyphens are accepted.
 */
export const extractBattleIdFromWsUrl = (url: string): string | undefined =>
  /__g_key[^_]*_([A-Za-z0-9-]+)(?:_.*)?&playerId/.exec(url)?.[1];

/** A pawn's id begins with the first letter of its colour. */
export const getColorFromPawnType = (pawnId: string): string | undefined => PAWN_COLORS[pawnId[0] ?? ''];

/** Returns the position of each player's card on the screen. */
export function getProfilePositioning(): Record<Quadrant, { top: number; left: number }> {
  const { GameBoardMargin, GameBoardTop, GameBoardLeft, CellWidth } = gameTableVariables;
  const top = GameBoardMargin + GameBoardTop;
  // Each card covers a corner of 6 x 6 cells. The board has 15 x 15.
  const farCorner = 9 * CellWidth;
  return {
    1: { top: top + farCorner, left: GameBoardLeft },
    2: { top, left: GameBoardLeft },
    3: { top, left: GameBoardLeft + farCorner },
    4: { top: top + farCorner, left: GameBoardLeft + farCorner },
  };
}

interface Tile {
  entryValue: number;
  numberOfPlayers: number;
}

/** Currently unused. Returns the battle with the next higher entry fee for the same number of players. */
export function getNextTemplate<T extends Tile>(
  tiles: readonly T[] | null | undefined,
  { entryFee, numberOfPlayers }: { entryFee: number; numberOfPlayers: number },
): T | undefined {
  // A single battle is assumed to be the one that was just played.
  if (!tiles || tiles.length < 2) return undefined;
  return tiles
    .filter((tile) => tile.entryValue > entryFee && tile.numberOfPlayers === numberOfPlayers)
    .reduce<T | undefined>(
      (cheapest, tile) => (cheapest && cheapest.entryValue <= tile.entryValue ? cheapest : tile),
      undefined,
    );
}
