import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { fitted } from '@/platform/core/utils/fitted';

/** Rupees of a calculation. What the server has not told is not 0. */
export function amountText(given: unknown): string {
  const amount = fitted(0, given);
  return amount === undefined ? '–' : `${amount < 0 ? '-' : ''}${getCommaSeparatedNumber(amount)}`;
}
