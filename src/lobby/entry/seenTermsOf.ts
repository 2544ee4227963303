import type { BattleTile, SeenTerms } from '@/protocol/lobbyRecords';

/**
 * Returns the fee and prize that the player sees on a battle's tile. They are sent with the request to join, which the
 * server refuses if the fee has changed or the prize is lower by now.
 */
export const seenTermsOf = (tile: BattleTile): SeenTerms => ({
  fee: tile.entryValue,
  credits: tile.walletApplied,
  prize: tile.winnerPrizeAmount,
  rewardType: tile.battleRewardType,
});
