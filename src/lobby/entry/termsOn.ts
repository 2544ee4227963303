import type { BattleTile, SeenTerms } from '@/protocol/lobbyRecords';

/** What the player reads on a battle's tile. The server lets them in for nothing worse. */
export const termsOn = (tile: BattleTile): SeenTerms => ({
  fee: tile.entryValue,
  credits: tile.walletApplied,
  prize: tile.winnerPrizeAmount,
  rewardType: tile.battleRewardType,
});
