/** A financial year runs from 1 April to 31 March. */

/** Returns the calendar year in which the financial year of this time starts, in the device's time zone. */
export function financialYearAt(time: number): number {
  const date = new Date(time);
  return date.getMonth() < 3 ? date.getFullYear() - 1 : date.getFullYear();
}

/** Formats a financial year as "2023-24". Defaults to the current one. */
export const getFinancialYear = (year = financialYearAt(Date.now())) =>
  `${year}-${String((year + 1) % 100).padStart(2, '0')}`;

/** Returns for example "2023-2024" for the year 2024, in which the financial year ends. */
export const getConsecutiveYearsText = (to = 0) => (to ? `${to - 1}-${to}` : '00-00');

/** Quarters start at 0 in lists, and at 1 in texts. */
export const getQuarterText = (index: number) => `Quarter ${index + 1}`;

const INTERVALS: ((from: number) => string)[] = [
  (from) => `Apr ${from} - Jun ${from}`,
  (from) => `July ${from} - Sep ${from}`,
  (from) => `Oct ${from} - Dec ${from}`,
  (from) => `Jan ${from + 1} - Mar ${from + 1}`,
];
export const getQuarterInterval = (index: number, from: number) => INTERVALS[index]?.(from) ?? '';
