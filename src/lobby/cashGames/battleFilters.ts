import type { BattleTile } from '@/protocol/lobbyRecords';

type Tile = Pick<BattleTile, 'gameID' | 'numberOfPlayers'>;

interface Variant {
  title: string;
  /** The server's ids for games of this variant. Without them, the tab lists all battles. */
  gameIds?: readonly number[];
}

interface PlayerFilter {
  title: string;
  /** For screen readers, if the title isn't clear without its icon. */
  label?: string;
  players?: number;
}

/** The variants of the game. Games with other ids are only listed under "All". */
export const VARIANTS: readonly Variant[] = [
  { title: 'All' },
  { title: 'Fast', gameIds: [300, 302, 303] },
  { title: 'Classic', gameIds: [228, 229] },
];

/** Returns the index in `VARIANTS` of the variant that a link names, such as "FAST", or 0 for any other name. */
export function variantIndexOfLink(name: string): number {
  const index = VARIANTS.findIndex(({ title }) => title.toUpperCase() === name);
  return Math.max(index, 0);
}

const PLAYER_FILTERS: readonly PlayerFilter[] = [
  { title: 'All' },
  { title: '2', label: '2 players', players: 2 },
  { title: '4', label: '4 players', players: 4 },
];

export function tilesOfVariant<T extends Tile>(tiles: readonly T[], variantIndex: number): readonly T[] {
  const gameIds = VARIANTS[variantIndex]?.gameIds;
  return gameIds ? tiles.filter(({ gameID }) => gameIds.includes(gameID)) : tiles;
}

const withPlayers = <T extends Tile>(tiles: readonly T[], players: number) =>
  tiles.filter(({ numberOfPlayers }) => numberOfPlayers === players);

/** Returns the filters to show: only "All", unless there are battles for two as well as for four players. */
export function availableFilters(tiles: readonly Tile[]): readonly PlayerFilter[] {
  const hasBoth = withPlayers(tiles, 2).length > 0 && withPlayers(tiles, 4).length > 0;
  return hasBoth ? PLAYER_FILTERS : PLAYER_FILTERS.slice(0, 1);
}

export function tilesOfFilter<T extends Tile>(tiles: readonly T[], filterIndex: number): readonly T[] {
  const players = PLAYER_FILTERS[filterIndex]?.players;
  return players ? withPlayers(tiles, players) : tiles;
}
