import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { fitted } from '@/platform/core/utils/fitted';

/** Rupees of a calculation. What the server has left out is 0, what it has told wrongly is not. */
export function amountText(given: unknown): string {
  const amount = fitted(0, given ?? 0);
  return amount === undefined ? '–' : `${amount < 0 ? '-' : ''}${getCommaSeparatedNumber(amount)}`;
}
