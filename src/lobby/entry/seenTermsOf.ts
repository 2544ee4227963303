import type { BattleTile, SeenTerms } from '@/protocol/lobbyRecords';

/** Returns the terms that the player sees on a battle's tile. The server refuses to join them on worse terms. */
export const seenTermsOf = (tile: BattleTile): SeenTerms => ({
  fee: tile.entryValue,
  credits: tile.walletApplied,
  prize: tile.winnerPrizeAmount,
  rewardType: tile.battleRewardType,
});
