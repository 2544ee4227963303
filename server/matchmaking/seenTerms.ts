import type { SeenTerms } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { Settings } from '../config/settings';
import { quoteEntry } from '../ledger/entryFee';
import { inPaise, type Ledger, rupees } from '../ledger/ledger';
import { prizePool } from '../match/prizePool';
import { type Entry, rewardTypeOf, termsOf } from './termsOf';

// The fee, the credits or the prize may change after a player has seen them. So the app sends what it has shown with
// each join (`SeenTerms`), and the server refuses the join if the fee has changed or the rest has got worse.

/** A battle or a tournament. Amounts in rupees. */
interface Offer extends Entry {
  prizes: readonly number[];
  paysCredits?: boolean;
  contest?: CONTEST_TYPE;
}

/** Returns the current fee, credits and prize of a battle or tournament for one player. */
export function currentTerms(
  { ledger, settings }: { ledger: Ledger; settings: Settings },
  userId: number,
  offer: Offer,
): SeenTerms {
  const { bonus = 0, discountCredit = 0 } = quoteEntry(ledger.balances(userId), termsOf(offer, settings)).parts;
  return {
    fee: offer.fee,
    credits: rupees(bonus + discountCredit),
    // Not compared for pooling contests: a join is accepted even if the player has seen a higher prize.
    prize: offer.contest === CONTEST_TYPE.POOLING ? undefined : prizePool(offer),
    rewardType: rewardTypeOf(ledger, userId, offer.paysCredits),
  };
}

/** Returns a message if the join must be refused. Values that the app has not sent count as unchanged. */
export function changedTerms(seen: SeenTerms, current: SeenTerms): string | undefined {
  const { fee = 0, credits = 0, prize = seen.prize ?? 0 } = current;
  // Compared in whole paise, because the amounts may differ by rounding.
  const isLess = (amount: number, seenAmount = amount) => inPaise(amount) < inPaise(seenAmount);
  if (inPaise(fee) !== inPaise(seen.fee ?? fee)) return `The entry fee has changed to ₹${fee}. Tap again to play.`;
  if (isLess(credits, seen.credits)) {
    if (credits === 0) return `Your rewards are used up. Tap again to pay the whole ₹${fee} in cash.`;
    return `Your rewards now pay ₹${credits} of the entry fee. Tap again to play.`;
  }
  const paysCredits = current.rewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  if (isLess(prize, seen.prize) || (paysCredits && seen.rewardType === BATTLE_REWARD_TYPE.CASH)) {
    return `The prize has changed to ${paysCredits ? `${prize} credits` : `₹${prize}`}. Tap again to play.`;
  }
  return undefined;
}

/** Accepts strings too, because that is how query parameters contain numbers. */
function parseNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' ? Number.parseFloat(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

/** Reads the terms that the app has sent. Invalid values are treated as missing, as with an older app. */
export function parseSeenTerms(record: unknown): SeenTerms {
  const { fee, credits, prize, rewardType, hasSeat } = (record ?? {}) as Record<keyof SeenTerms, unknown>;
  return {
    fee: parseNumber(fee),
    credits: parseNumber(credits),
    prize: parseNumber(prize),
    rewardType: parseNumber(rewardType),
    // For tournaments: the player was offered a seat, not a place on the waitlist.
    hasSeat: String(hasSeat) === 'true',
  };
}
