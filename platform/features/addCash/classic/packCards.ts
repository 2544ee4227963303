import { benefitsOf } from '@/protocol/offerBenefits';
import type { PackOfferRange } from '../records';
import { type OfferValues, offerValuesFor } from '../setup/addCashSetup';

/** The suggested amounts that the offer has something for. */
export const packCards = (amounts: number[], ranges: PackOfferRange[]): OfferValues[] =>
  amounts.filter((amount) => benefitsOf(amount, ranges).found).map((amount) => offerValuesFor(amount, ranges));

/** In the usual row, the card that most players take. */
const USUAL = 1;

/** Which card stands for what is in the field; -1 for none. */
export function selectedCard(cards: OfferValues[], amount: string, maxAmount: number): number {
  if (amount === '') return cards[USUAL] ? USUAL : -1;
  if (Number(amount) > maxAmount) return cards.length > 0 ? 0 : -1;
  return cards.findLastIndex((card) => card.amount === Number(amount));
}

/** What the amount comes to with all that is given for it. */
export const worthOf = ({ amount, instaCash, bonus, ticketAmount }: OfferValues) =>
  amount + instaCash + bonus + ticketAmount;
