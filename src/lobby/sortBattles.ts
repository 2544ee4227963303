import type { BattleTile } from '@/protocol/lobbyRecords';

export enum CASH_GAME_SORT_STATE {
  NONE = 1,
  ASCENDING = 2,
  DESCENDING = 3,
}

/** By the entry fee, then by the prize; without a wish as the server has sent them. */
export function sortBattles<Tile extends Pick<BattleTile, 'entryValue' | 'winnerPrizeAmount'>>(
  battles: readonly Tile[],
  sort: CASH_GAME_SORT_STATE,
): Tile[] {
  if (sort === CASH_GAME_SORT_STATE.NONE) return [...battles];
  const way = sort === CASH_GAME_SORT_STATE.ASCENDING ? 1 : -1;
  return [...battles].sort((a, b) => way * (a.entryValue - b.entryValue || a.winnerPrizeAmount - b.winnerPrizeAmount));
}
