import type { BattleTile } from '@/protocol/lobbyRecords';

export enum CASH_GAME_SORT_STATE {
  NONE = 1,
  ASCENDING = 2,
  DESCENDING = 3,
}

/** Sorts by entry fee, then by prize. Without a chosen order, the battles stay as the server has sent them. */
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
