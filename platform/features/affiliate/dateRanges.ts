import { modifyToFormat } from '@/platform/core/utils/dates';
import { monthNames } from './tables';

/** Settlements are counted by days in India, whatever the device's time zone. */

const INDIA_MS = 5.5 * 3_600_000;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const dateOf = (day: Date) => `${day.getFullYear()}-${twoDigits(day.getMonth() + 1)}-${twoDigits(day.getDate())}`;

/** The first and the last second of a calendar day in India. */
export const startOfDay = (day: Date) => new Date(`${dateOf(day)}T00:00:00+05:30`);
export const endOfDay = (day: Date) => new Date(`${dateOf(day)}T23:59:59+05:30`);

/** The inverse: returns the calendar day that such a bound stands for. */
export function calendarDay(bound: Date): Date {
  const inIndia = new Date(bound.getTime() + INDIA_MS);
  return new Date(inIndia.getUTCFullYear(), inIndia.getUTCMonth(), inIndia.getUTCDate());
}

const today = () => calendarDay(new Date());
const daysAgo = (days: number) => {
  const day = today();
  day.setDate(day.getDate() - days);
  return day;
};

/** Returns the last `days` days, including today. */
export const getDateRange = (days = 0) => ({ start: startOfDay(daysAgo(days - 1)), end: endOfDay(today()) });

const ofMonth = (monthsBack: number, day: number) => {
  const now = today();
  return new Date(now.getFullYear(), now.getMonth() - monthsBack, day);
};
export const getFirstOfMonth = (monthsBack: number) => startOfDay(ofMonth(monthsBack, 1));
/** Day 0 of the next month is the last day of this one. */
export const getLastOfMonth = (monthsBack: number) => endOfDay(ofMonth(monthsBack - 1, 0));

/** Calculated when tapped, because the app may stay open past midnight. */
export const DATE_RANGE = [
  { id: 0, title: 'Today', bounds: () => getDateRange(1) },
  { id: 1, title: 'Last 7 Days', bounds: () => getDateRange(7) },
  { id: 2, title: 'This Month', bounds: () => ({ start: getFirstOfMonth(0), end: getDateRange().end }) },
  { id: 3, title: 'Last Month', bounds: () => ({ start: getFirstOfMonth(1), end: getLastOfMonth(1) }) },
  { id: 4, title: 'Last 3 Months', bounds: () => ({ start: getFirstOfMonth(3), end: getLastOfMonth(1) }) },
];

const monthOf = (day: Date) => monthNames[day.getMonth()] ?? '';
const shortYear = (day: Date) => `'${day.getFullYear() % 100}`;

/** "5 Jan '24" */
export const getDayText = (day: Date) => `${day.getDate()} ${monthOf(day)} ${shortYear(day)}`;

/** "02:05PM 3 Mar '24" */
export function getDateText(epochMs: number): string {
  const time = new Date(epochMs);
  return `${modifyToFormat(time, 'hh:mmA')} ${getDayText(time)}`;
}

/** Formats a date, with or without a time, as "05 Sept 1990". */
export function getCalendarDate(date = ''): string {
  const [year, month, day] = (date.split('T')[0] ?? '').split('-');
  const name = monthNames[Number(month) - 1];
  return name && day ? `${twoDigits(Number(day))} ${name} ${year}` : '';
}
