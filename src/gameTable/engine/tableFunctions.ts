import { PAWN_COLORS } from '@/src/ui/theme/PAWN_COLORS';
import type { Quadrant } from './GameTableState';
import { gameTableVariables } from './gameTableVariables';

/** True when there IS something in it, whatever the name says. */
export const checkIfAnObjectIsEmpty = (record: object | null | undefined): boolean =>
  Boolean(record && Object.keys(record).length > 0);

export const isEmpty = (value: string | readonly unknown[] | null | undefined): boolean => !value?.length;

export const getLengthOfANumber = (value: number): number => String(value).length;

/**
 * The battle id in a table's socket address: it stands behind the first "_" ("...__g_key_4711_x&playerId=9" gives "4711").
 * It becomes a file name, so an id with any other character counts as none.
 */
export const extractBattleIdFromWsUrl = (url: string): string | undefined =>
  /__g_key[^_]*_([A-Za-z0-9-]+)(?:_.*)?&playerId/.exec(url)?.[1];

export const getColorFromPawnType = (pawnId: string): string | undefined => PAWN_COLORS[pawnId[0] ?? ''];

/** The screen corner of each player's card. */
export function getProfilePositioning(): Record<Quadrant, { top: number; left: number }> {
  const { GameBoardMargin, GameBoardTop, GameBoardLeft, CellWidth } = gameTableVariables;
  const top = GameBoardMargin + GameBoardTop;
  const far = 9 * CellWidth;
  return {
    1: { top: top + far, left: GameBoardLeft },
    2: { top, left: GameBoardLeft },
    3: { top, left: GameBoardLeft + far },
    4: { top: top + far, left: GameBoardLeft + far },
  };
}

interface Tile {
  entryValue: number;
  numberOfPlayers: number;
}

/** The next dearer battle for as many players. */
export function getNextTemplate<T extends Tile>(
  tiles: readonly T[] | null | undefined,
  { entryFee, numberOfPlayers }: { entryFee: number; numberOfPlayers: number },
): T | undefined {
  if (!tiles || tiles.length < 2) return undefined;
  return tiles
    .filter((tile) => tile.entryValue > entryFee && tile.numberOfPlayers === numberOfPlayers)
    .reduce<T | undefined>((best, tile) => (best && best.entryValue <= tile.entryValue ? best : tile), undefined);
}
