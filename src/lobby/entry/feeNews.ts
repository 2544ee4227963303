import { roundTo2 } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';

/** What an entry costs, as the player has seen it. In rupees. */
export type SeenFee = Pick<BattleTile, 'entryValue'> & Partial<Pick<BattleTile, 'walletApplied'>>;

/** Why the player has to look again before paying; undefined when it still costs the same. */
export function feeNews(seen: SeenFee, now: SeenFee): string | undefined {
  const fee = roundTo2(now.entryValue);
  if (fee !== roundTo2(seen.entryValue)) return `The entry fee has changed to ₹${fee}. Tap again to play.`;
  const credits = roundTo2(now.walletApplied ?? 0);
  if (credits >= roundTo2(seen.walletApplied ?? 0)) return undefined;
  return `Your discount credits now pay ₹${credits} of the entry fee. Tap again to play.`;
}
