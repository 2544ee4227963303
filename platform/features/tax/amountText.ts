import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { validFields } from '@/platform/core/utils/validFields';

/** Formats an amount in rupees. A missing value counts as 0, an invalid one is shown as a dash. */
export function amountText(value: unknown): string {
  const amount = validFields(0, value ?? 0);
  return amount === undefined ? '–' : `${amount < 0 ? '-' : ''}${getCommaSeparatedNumber(amount)}`;
}
