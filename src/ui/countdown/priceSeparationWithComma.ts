import { UNICODE_SYMBOLS } from './UNICODE_SYMBOLS';

const indian = new Intl.NumberFormat('en-IN', { maximumFractionDigits: 3 });

/** "1,00,000", or "₹1,00,000". */
export const priceSeparationWithComma = (amount: number, withRupee = false): string =>
  (withRupee ? UNICODE_SYMBOLS.rupee : '') + indian.format(amount);
