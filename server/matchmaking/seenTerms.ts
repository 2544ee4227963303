import type { SeenTerms } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { Settings } from '../config/settings';
import { quoteEntry } from '../ledger/entryFee';
import { inPaise, type Ledger, rupees } from '../ledger/ledger';
import { prizePool } from '../match/prizePool';
import { type Entry, rewardTypeOf, termsOf } from './termsOf';

interface Offer extends Entry {
  prizes: readonly number[];
  paysCredits?: boolean;
  contest?: CONTEST_TYPE;
}

/** What an entry costs and pays now, for one player. */
export function termsNow(
  { ledger, settings }: { ledger: Ledger; settings: Settings },
  userId: number,
  offer: Offer,
): SeenTerms {
  const { bonus = 0, discountCredit = 0 } = quoteEntry(ledger.balances(userId), termsOf(offer, settings)).parts;
  return {
    fee: offer.fee,
    credits: rupees(bonus + discountCredit),
    // A pool that grows and shrinks with its players is no promise.
    prize: offer.contest === CONTEST_TYPE.POOLING ? undefined : prizePool(offer),
    rewardType: rewardTypeOf(ledger, userId, offer.paysCredits),
  };
}

/** What has changed since the player has read it, in words; undefined when nobody would mind. */
export function termsNews(seen: SeenTerms, now: SeenTerms): string | undefined {
  const { fee = 0, credits = 0, prize = seen.prize ?? 0 } = now;
  const isLess = (amount: number, before = amount) => inPaise(amount) < inPaise(before);
  if (inPaise(fee) !== inPaise(seen.fee ?? fee)) return `The entry fee has changed to ₹${fee}. Tap again to play.`;
  if (isLess(credits, seen.credits)) {
    return `Your rewards now pay ₹${credits} of the entry fee. Tap again to play.`;
  }
  const paysCredits = now.rewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  if (isLess(prize, seen.prize) || (paysCredits && seen.rewardType === BATTLE_REWARD_TYPE.CASH)) {
    return `The prize has changed to ${paysCredits ? `${prize} credits` : `₹${prize}`}. Tap again to play.`;
  }
  return undefined;
}

/** Addresses bring numbers as texts. */
function numberIn(value: unknown): number | undefined {
  const number = typeof value === 'string' ? Number.parseFloat(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

/** As an app has sent it. What is of the wrong kind counts as not sent: the join is then what it is for an older app. */
export function seenIn(record: unknown): SeenTerms {
  const { fee, credits, prize, rewardType, hasSeat } = (record ?? {}) as Record<keyof SeenTerms, unknown>;
  return {
    fee: numberIn(fee),
    credits: numberIn(credits),
    prize: numberIn(prize),
    rewardType: numberIn(rewardType),
    hasSeat: String(hasSeat) === 'true',
  };
}
