import { GST_PERCENT, grossOf, taxableOf } from '../ledger/gst';
import { inPaise, rupees } from '../ledger/ledger';
import { isDepositAmount } from './depositLimits';

/** A deposit, and what is credited for it, in paise. The add-cash screen suggests some packs as cards. */
export interface Pack {
  /** What the player pays, GST included. */
  gross: number;
  tax: number;
  /** What is credited as a deposit. */
  taxable: number;
  credits: number;
}

const POPULAR_AMOUNTS = [50, 100, 200, 500, 1_000, 2_000, 5_000, 10_000, 20_000, 50_000].map(inPaise);
export const MAX_PACKS = 4;
/** The position of the pack whose card has a tag. */
const FOR_YOU_INDEX = 1;

/** For the GST wallet. The tax is returned as discount credits: a player who pays ₹1000 can play for ₹1000. */
export function packFor(gross: number): Pack {
  const taxable = taxableOf(gross);
  return { gross, taxable, tax: gross - taxable, credits: gross - taxable };
}

/** For the classic wallet, which is credited with the whole amount and shows no tax. */
export const classicPack = (gross: number): Pack => ({ gross, taxable: gross, tax: 0, credits: 0 });

/** Returns packs for the requested amount and popular ones, preferably higher; none if it cannot be deposited. */
export function packsAround(gross: number, count: number): Pack[] {
  if (!isDepositAmount(gross)) return [];
  const others = Math.min(Math.max(count, 1), MAX_PACKS) - 1;
  const above = POPULAR_AMOUNTS.filter((amount) => amount > gross).slice(0, others);
  const missing = others - above.length;
  const below = missing > 0 ? POPULAR_AMOUNTS.filter((amount) => amount < gross).slice(-missing) : [];
  return [...below, gross, ...above].map(packFor);
}

/** Returns the amount to pay, with GST. `isTaxInclusive` says whether `amount` already includes it. */
export const grossFor = (amount: number, isTaxInclusive: boolean) => (isTaxInclusive ? amount : grossOf(amount));

/** Returns a pack in the format that the app reads. `index` is its position in a list of suggestions. */
export const packRecord = ({ gross, tax, taxable, credits }: Pack, index = -1) => ({
  inputAmount: rupees(gross),
  transactionAmount: rupees(gross),
  buyInValue: rupees(taxable + credits),
  totalTax: rupees(tax),
  effectiveTaxRate: GST_PERCENT,
  taxableAmount: rupees(taxable),
  discountCredits: rupees(credits),
  forYou: index === FOR_YOU_INDEX,
  // All packs are worth the same.
  bestValue: false,
});
