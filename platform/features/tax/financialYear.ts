/** A financial year runs from 1 April to 31 March. */

/** In which the time lies, by the phone's own calendar. */
export function financialYearAt(time: number): number {
  const date = new Date(time);
  return date.getMonth() < 3 ? date.getFullYear() - 1 : date.getFullYear();
}

/** "2023-24"; without a year that of today. */
export const getFinancialYear = (year = financialYearAt(Date.now())) =>
  `${year}-${String((year + 1) % 100).padStart(2, '0')}`;

/** "2023-2024", by the year in which it ends. */
export const getConsecutiveYearsText = (to = 0) => (to ? `${to - 1}-${to}` : '00-00');

/** Quarters count from 0 in lists, and from 1 for people. */
export const getQuarterText = (index: number) => `Quarter ${index + 1}`;

const INTERVALS: ((from: number) => string)[] = [
  (from) => `Apr ${from} - Jun ${from}`,
  (from) => `July ${from} - Sep ${from}`,
  (from) => `Oct ${from} - Dec ${from}`,
  (from) => `Jan ${from + 1} - Mar ${from + 1}`,
];
export const getQuarterInterval = (index: number, from: number) => INTERVALS[index]?.(from) ?? '';
