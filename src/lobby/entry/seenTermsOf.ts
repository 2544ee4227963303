import type { BattleTile, SeenTerms } from '@/protocol/lobbyRecords';

/** Returns the terms on the tile. The server refuses the join if the fee has changed or the rest has got worse. */
export const seenTermsOf = (tile: BattleTile): SeenTerms => ({
  fee: tile.entryValue,
  credits: tile.walletApplied,
  prize: tile.winnerPrizeAmount,
  rewardType: tile.battleRewardType,
});
