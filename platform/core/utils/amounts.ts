import { AMOUNT_FORMAT_TYPE, type AmountFormatType, rupeeSymbol } from '../constants';
import { getWalletSwitchEnable } from '../registry/WalletSwitchConfig';

/** Groups digits in the Indian way: "12,34,567". Digits before the last seven stay together: "123,45,67,890". */
function groupWhole(digits: string): string {
  const length = digits.length;
  if (length < 4) return digits;
  const tailLength = length < 6 ? 3 : length < 8 ? 5 : 7;
  return `${digits.slice(0, -tailLength)},${groupWhole(digits.slice(-tailLength))}`;
}

/**
 * Formats an amount of 0 or more as "1,00,000.5", without "₹" and with its decimals as given. Returns "" for
 * NUMBER_TO_WORDS, which is not supported.
 */
export function getFormattedRupeeAmount(amount: number | string | null | undefined, formatType: AmountFormatType) {
  if (formatType !== AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS) return '';
  const [whole = '', fraction] = String(amount ?? '').split('.');
  return fraction === undefined ? groupWhole(whole) : `${groupWhole(whole || '0')}.${fraction || '0'}`;
}

/** Formats a number as "₹1,00,000", without a minus sign. `Intl` would take 150 ms on a slow phone. */
export function getCommaSeparatedNumber(amount: number, withSymbol = true): string {
  const [whole = '', fraction] = String(Math.round(Math.abs(amount) * 1000) / 1000).split('.');
  const grouped = whole.replace(/\B(?=(\d\d)*\d{3}$)/g, ',');
  return `${withSymbol ? rupeeSymbol : ''}${grouped}${fraction ? `.${fraction}` : ''}`;
}

/** Formats as "+ ₹1,500" or "- ₹2,50,000". */
export function getSignedCommaSeparatedNumber(amount: number, withSymbol = true): string {
  const sign = amount > 0 ? '+' : amount < 0 ? '-' : '';
  return `${sign}${withSymbol ? ` ${rupeeSymbol}` : ''}${getCommaSeparatedNumber(amount, false)}`;
}

/** Turns "₹ 1,200.00" into "1200". */
export const stripCurrency = (amount: string): string => amount.replace(/[₹,\s]/g, '').replace(/\.00$/, '');

/**
 * Returns what an amount field should contain after the player has typed or pasted a text: "₹1,200.50" becomes
 * "1200.50". Returns undefined if the text is not an amount. Fields for whole rupees keep the decimals too, and show an
 * error: without the decimal point, "120.50" would become 12050.
 */
export function typedAmount(text: string): string | undefined {
  const amount = stripCurrency(text).replace(/^0+(?=\d)/, '');
  return /^(\d{1,9}(\.\d{0,2})?)?$/.test(amount) ? amount : undefined;
}

/** Whether a typed amount has no decimal point, as whole rupees must. */
export const isWhole = (amount: string) => !amount.includes('.');

/** Returns 0 for anything that is not a number. */
export const getValidNumber = (value: unknown): number => Number(value) || 0;

export const getFormattedAmount = (value: unknown): string => getValidNumber(value).toFixed(2);

export const roundTo1 = (value: number): number => Math.round(value * 10) / 10;
export const roundTo2 = (value: number): number => Math.round(value * 100) / 100;

/** Returns the "₹" before a reward, or "" with the GST wallet: its rewards are credits, shown with a logo. */
export const getRupeeText = (): string => (getWalletSwitchEnable() ? '' : rupeeSymbol);
