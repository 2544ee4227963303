import type { BattleTile } from '@/protocol/lobbyRecords';

type Tile = Pick<BattleTile, 'gameID' | 'numberOfPlayers'>;

interface Variant {
  title: string;
  gameIds?: readonly number[];
}

interface PlayerFilter {
  title: string;
  players?: number;
}

/** The variants of the game. Games with other ids are only listed under "All". */
export const VARIANTS: readonly Variant[] = [
  { title: 'All' },
  { title: 'Fast', gameIds: [300, 302, 303] },
  { title: 'Classic', gameIds: [228, 229] },
];

/** Returns the variant that a link names in capitals, or "All" for any other name. */
export function variantOfLink(name: string): number {
  const at = VARIANTS.findIndex(({ title }) => title.toUpperCase() === name);
  return Math.max(at, 0);
}

const PLAYER_FILTERS: readonly PlayerFilter[] = [
  { title: 'All' },
  { title: '2', players: 2 },
  { title: '4', players: 4 },
];

export function ofVariant<T extends Tile>(tiles: readonly T[], variant: number): readonly T[] {
  const gameIds = VARIANTS[variant]?.gameIds;
  return gameIds ? tiles.filter(({ gameID }) => gameIds.includes(gameID)) : tiles;
}

const withPlayers = <T extends Tile>(tiles: readonly T[], players: number) =>
  tiles.filter(({ numberOfPlayers }) => numberOfPlayers === players);

/** The filters are only offered if there are tables for two as well as for four players. */
export function offeredFilters(tiles: readonly Tile[]): readonly PlayerFilter[] {
  const hasBoth = withPlayers(tiles, 2).length > 0 && withPlayers(tiles, 4).length > 0;
  return hasBoth ? PLAYER_FILTERS : PLAYER_FILTERS.slice(0, 1);
}

export function filtered<T extends Tile>(tiles: readonly T[], filter: number): readonly T[] {
  const players = PLAYER_FILTERS[filter]?.players;
  return players ? withPlayers(tiles, players) : tiles;
}
