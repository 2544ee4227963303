import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { validFields } from '@/platform/core/utils/validFields';

/** Formats a server's amount as "₹1,200" or "-₹1,200". A missing value counts as 0, an invalid one becomes a dash. */
export function amountText(value: unknown): string {
  // `validFields` converts the value to the type of this sample.
  const sampleNumber = 0;
  const amount = validFields(sampleNumber, value ?? 0);
  return amount === undefined ? '–' : `${amount < 0 ? '-' : ''}${getCommaSeparatedNumber(amount)}`;
}
