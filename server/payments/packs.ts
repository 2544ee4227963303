import { GST_PERCENT, grossOf, taxableOf } from '../ledger/gst';
import { inPaise, rupees } from '../ledger/ledger';
import { isDeposit } from './depositLimits';

/** What a deposit brings, in paise. */
export interface Pack {
  gross: number;
  tax: number;
  taxable: number;
  credits: number;
}

const STEPS = [50, 100, 200, 500, 1_000, 2_000, 5_000, 10_000, 20_000, 50_000].map(inPaise);
export const MOST_PACKS = 4;
/** Where the app's row of cards has its places for the two tags. */
const FOR_YOU = 1;
const BEST_VALUE = 3;

/** The tax comes back as discount credits: who pays 1000 plays for 1000. */
export function packFor(gross: number): Pack {
  const taxable = taxableOf(gross);
  return { gross, taxable, tax: gross - taxable, credits: gross - taxable };
}

/** The older wallet takes the whole amount, and shows no tax. */
export const classicPack = (gross: number): Pack => ({ gross, taxable: gross, tax: 0, credits: 0 });

/** The asked amount among the next ones that people like to choose; none for an amount that cannot be paid. */
export function packsAround(gross: number, count: number): Pack[] {
  if (!isDeposit(gross)) return [];
  const others = Math.min(Math.max(count, 1), MOST_PACKS) - 1;
  const above = STEPS.filter((step) => step > gross).slice(0, others);
  const missing = others - above.length;
  const below = missing > 0 ? STEPS.filter((step) => step < gross).slice(-missing) : [];
  return [...below, gross, ...above].map(packFor);
}

/** The amount without the tax is asked for where the tax comes on top. */
export const grossFor = (amount: number, isTaxInclusive: boolean) => (isTaxInclusive ? amount : grossOf(amount));

export const toldPack = ({ gross, tax, taxable, credits }: Pack, place = -1) => ({
  inputAmount: rupees(gross),
  transactionAmount: rupees(gross),
  buyInValue: rupees(taxable + credits),
  totalTax: rupees(tax),
  effectiveTaxRate: GST_PERCENT,
  taxableAmount: rupees(taxable),
  discountCredits: rupees(credits),
  forYou: place === FOR_YOU,
  bestValue: place === BEST_VALUE,
});
