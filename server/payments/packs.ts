import { GST_PERCENT, grossOf, taxableOf } from '../ledger/gst';
import { inPaise, rupees } from '../ledger/ledger';
import { isDepositAmount } from './depositLimits';

/** What is credited for a deposit, in paise. */
export interface Pack {
  gross: number;
  tax: number;
  taxable: number;
  credits: number;
}

const STEPS = [50, 100, 200, 500, 1_000, 2_000, 5_000, 10_000, 20_000, 50_000].map(inPaise);
export const MAX_PACKS = 4;
/** The places in the app's row of cards that have the two tags. */
const FOR_YOU = 1;
const BEST_VALUE = 3;

/** The tax is returned as discount credits: a player who pays ₹1000 can play for ₹1000. */
export function packFor(gross: number): Pack {
  const taxable = taxableOf(gross);
  return { gross, taxable, tax: gross - taxable, credits: gross - taxable };
}

/** The classic wallet is credited with the whole amount, and shows no tax. */
export const classicPack = (gross: number): Pack => ({ gross, taxable: gross, tax: 0, credits: 0 });

/** Returns the requested amount together with the nearest popular ones; nothing for an amount that cannot be paid. */
export function packsAround(gross: number, count: number): Pack[] {
  if (!isDepositAmount(gross)) return [];
  const others = Math.min(Math.max(count, 1), MAX_PACKS) - 1;
  const above = STEPS.filter((step) => step > gross).slice(0, others);
  const missing = others - above.length;
  const below = missing > 0 ? STEPS.filter((step) => step < gross).slice(-missing) : [];
  return [...below, gross, ...above].map(packFor);
}

/** Returns the amount to pay. If the tax is added on top, `amount` does not include it yet. */
export const grossFor = (amount: number, isTaxInclusive: boolean) => (isTaxInclusive ? amount : grossOf(amount));

export const packRecord = ({ gross, tax, taxable, credits }: Pack, index = -1) => ({
  inputAmount: rupees(gross),
  transactionAmount: rupees(gross),
  buyInValue: rupees(taxable + credits),
  totalTax: rupees(tax),
  effectiveTaxRate: GST_PERCENT,
  taxableAmount: rupees(taxable),
  discountCredits: rupees(credits),
  forYou: index === FOR_YOU,
  bestValue: index === BEST_VALUE,
});
