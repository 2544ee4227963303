import { AMOUNT_FORMAT_TYPE, type AmountFormatType, rupeeSymbol } from '../constants';
import { getWalletSwitchEnable } from '../registry/WalletSwitchConfig';

/** Lakhs and crores: the last three digits, then pairs; what stands before a hundred lakhs stays together. */
function groupWhole(digits: string): string {
  const length = digits.length;
  if (length < 4) return digits;
  const tail = length < 6 ? 3 : length < 8 ? 5 : 7;
  return `${digits.slice(0, -tail)},${groupWhole(digits.slice(-tail))}`;
}

/** Without a sign or "₹"; decimals stay as they are given. */
export function getFormattedRupeeAmount(amount: number | string | null | undefined, formatType: AmountFormatType) {
  if (formatType !== AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS) return '';
  const [whole = '', fraction] = String(amount ?? '').split('.');
  return fraction === undefined ? groupWhole(whole) : `${groupWhole(whole || '0')}.${fraction || '0'}`;
}

/** "₹1,00,000", whatever the sign. The system's own formatter takes a slow phone 150 ms. */
export function getCommaSeparatedNumber(amount: number, withSymbol = true): string {
  const [whole = '', fraction] = String(Math.round(Math.abs(amount) * 1000) / 1000).split('.');
  const grouped = whole.replace(/\B(?=(\d\d)*\d{3}$)/g, ',');
  return `${withSymbol ? rupeeSymbol : ''}${grouped}${fraction ? `.${fraction}` : ''}`;
}

/** "+ ₹1,500" or "- ₹2,50,000". */
export function getSignedCommaSeparatedNumber(amount: number, withSymbol = true): string {
  const sign = amount > 0 ? '+' : amount < 0 ? '-' : '';
  return `${sign}${withSymbol ? ` ${rupeeSymbol}` : ''}${getCommaSeparatedNumber(amount, false)}`;
}

/** "₹ 1,200.00" is 1200. */
export const withoutSigns = (amount: string): string => amount.replace(/[₹,\s]/g, '').replace(/\.00$/, '');

/**
 * What an amount field keeps of what is typed or pasted: "₹1,200.50" is "1200.50". Undefined for what is no amount. A
 * field for whole rupees needs the point as well: if it took the digits alone, "120.50" would become 12050.
 */
export function typedAmount(text: string): string | undefined {
  const amount = withoutSigns(text).replace(/^0+(?=\d)/, '');
  return /^(\d{1,9}(\.\d{0,2})?)?$/.test(amount) ? amount : undefined;
}

/** Of a typed amount: without paise. */
export const isWhole = (amount: string) => !amount.includes('.');

/** 0 for all that is no number. */
export const getValidNumber = (value: unknown): number => Number(value) || 0;

export const getFormattedAmount = (value: unknown): string => getValidNumber(value).toFixed(2);

export const roundTo1 = (value: number): number => Math.round(value * 10) / 10;
export const roundTo2 = (value: number): number => Math.round(value * 100) / 100;

/** The GST wallet's texts have the sign in them. */
export const getRupeeText = (): string => (getWalletSwitchEnable() ? '' : rupeeSymbol);
