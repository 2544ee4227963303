import { rupeeSymbol } from '@/platform/core/constants';

/** The programme writes "_" where there is nothing yet. */
export const countText = (count?: number) => (count ? String(count) : '_');
export const moneyText = (amount?: number) => (amount ? `${rupeeSymbol}${amount}` : '_');
