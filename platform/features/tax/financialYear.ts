/** A financial year runs from 1 April to 31 March. `year` is the one in which it starts. Quarters count from 0. */

/** Returns the calendar year in which the financial year of this time starts, in the device's time zone. */
export function financialYearAt(time: number): number {
  const date = new Date(time);
  return date.getMonth() < 3 ? date.getFullYear() - 1 : date.getFullYear();
}

/** Formats the financial year that starts in 2023 as "2023-24". Defaults to the current one. */
export const getFinancialYear = (year = financialYearAt(Date.now())) =>
  `${year}-${String((year + 1) % 100).padStart(2, '0')}`;

/** Formats the financial year that ends in 2024 as "2023-2024", and an unknown one (0) as "00-00". */
export const getConsecutiveYearsText = (endYear = 0) => (endYear ? `${endYear - 1}-${endYear}` : '00-00');

export const getQuarterText = (index: number) => `Quarter ${index + 1}`;

const INTERVALS: ((startYear: number) => string)[] = [
  (startYear) => `Apr ${startYear} - Jun ${startYear}`,
  (startYear) => `July ${startYear} - Sep ${startYear}`,
  (startYear) => `Oct ${startYear} - Dec ${startYear}`,
  (startYear) => `Jan ${startYear + 1} - Mar ${startYear + 1}`,
];
export const getQuarterInterval = (index: number, startYear: number) => INTERVALS[index]?.(startYear) ?? '';
