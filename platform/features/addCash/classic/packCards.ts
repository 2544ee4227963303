import { benefitsOf } from '@/protocol/offerBenefits';
import type { PackOfferRange } from '../records';
import { type OfferValues, offerValuesFor } from '../setup/addCashSetup';

/** Returns a card for each suggested amount to which the offer applies. */
export const packCards = (amounts: number[], ranges: PackOfferRange[]): OfferValues[] =>
  amounts.filter((amount) => benefitsOf(amount, ranges).matchingRange).map((amount) => offerValuesFor(amount, ranges));

/** The card with the badge "For you", highlighted while the field is empty. */
const DEFAULT_INDEX = 1;

/**
 * Returns the index of the card to highlight for the amount in the field; -1 for none. `cards` is undefined while
 * loading.
 */
export function highlightedIndex(cards: OfferValues[] | undefined, amount: string, maxAmount: number): number {
  // While loading too, so that the cards rarely change their size afterwards.
  if (amount === '') return !cards || cards[DEFAULT_INDEX] ? DEFAULT_INDEX : -1;
  // The suggestions then start with the maximum.
  if (Number(amount) > maxAmount) return cards?.length ? 0 : -1;
  return cards?.findLastIndex((card) => card.amount === Number(amount)) ?? -1;
}

/** Returns the amount plus all its benefits. */
export const worthOf = ({ amount, instaCash, bonus, ticketAmount }: OfferValues) =>
  amount + instaCash + bonus + ticketAmount;
