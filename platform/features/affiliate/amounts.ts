import { rupeeSymbol } from '@/platform/core/constants';

/** The affiliate programme shows "_" for zero and unknown values. */
export const countText = (count?: number) => (count ? String(count) : '_');
export const moneyText = (amount?: number) => (amount ? `${rupeeSymbol}${amount}` : '_');
