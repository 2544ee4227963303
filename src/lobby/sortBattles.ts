import type { BattleTile } from '@/protocol/lobbyRecords';

/** The order of the lobby's battles. */
export enum CASH_GAME_SORT_STATE {
  NONE = 1,
  ASCENDING = 2,
  DESCENDING = 3,
}

/** Returns the battles sorted by entry fee, then by prize. With NONE, they stay in the server's order. */
export function sortBattles<Tile extends Pick<BattleTile, 'entryValue' | 'winnerPrizeAmount'>>(
  battles: readonly Tile[],
  sort: CASH_GAME_SORT_STATE,
): Tile[] {
  if (sort === CASH_GAME_SORT_STATE.NONE) return [...battles];
  const direction = sort === CASH_GAME_SORT_STATE.ASCENDING ? 1 : -1;
  return [...battles].sort(
    (a, b) => direction * (a.entryValue - b.entryValue || a.winnerPrizeAmount - b.winnerPrizeAmount),
  );
}
