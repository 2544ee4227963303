import { modifyToFormat } from '@/platform/core/utils/dates';
import { monthNames } from './tables';

// The affiliate programme counts by days in India, whatever the device's time zone. A `day` is a local date of which
// only year, month and day of the month count.

const INDIA_OFFSET_MS = 5.5 * 3_600_000;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const isoDate = (day: Date) => `${day.getFullYear()}-${twoDigits(day.getMonth() + 1)}-${twoDigits(day.getDate())}`;

export const startOfDay = (day: Date) => new Date(`${isoDate(day)}T00:00:00+05:30`);
export const endOfDay = (day: Date) => new Date(`${isoDate(day)}T23:59:59+05:30`);

/** Returns the day that it is in India at this moment. */
export function calendarDay(moment: Date): Date {
  const inIndia = new Date(moment.getTime() + INDIA_OFFSET_MS);
  return new Date(inIndia.getUTCFullYear(), inIndia.getUTCMonth(), inIndia.getUTCDate());
}

const today = () => calendarDay(new Date());
const daysAgo = (days: number) => {
  const day = today();
  day.setDate(day.getDate() - days);
  return day;
};

/** Returns the last `days` days, including today. With 0, the range is empty: it ends before it starts. */
export const getDateRange = (days = 0) => ({ start: startOfDay(daysAgo(days - 1)), end: endOfDay(today()) });

const dayOfMonth = (monthsBack: number, day: number) => {
  const now = today();
  return new Date(now.getFullYear(), now.getMonth() - monthsBack, day);
};
export const getFirstOfMonth = (monthsBack: number) => startOfDay(dayOfMonth(monthsBack, 1));
// Day 0 of a month is the last day of the month before.
export const getLastOfMonth = (monthsBack: number) => endOfDay(dayOfMonth(monthsBack - 1, 0));

/** The periods that the download dialog suggests, calculated when tapped: the app may stay open past midnight. */
export const DATE_RANGE = [
  { id: 0, title: 'Today', getPeriod: () => getDateRange(1) },
  { id: 1, title: 'Last 7 Days', getPeriod: () => getDateRange(7) },
  { id: 2, title: 'This Month', getPeriod: () => ({ start: getFirstOfMonth(0), end: endOfDay(today()) }) },
  { id: 3, title: 'Last Month', getPeriod: () => ({ start: getFirstOfMonth(1), end: getLastOfMonth(1) }) },
  { id: 4, title: 'Last 3 Months', getPeriod: () => ({ start: getFirstOfMonth(3), end: getLastOfMonth(1) }) },
];

const monthOf = (day: Date) => monthNames[day.getMonth()] ?? '';
const shortYear = (day: Date) => `'${day.getFullYear() % 100}`;

/** Formats a day as "5 Jan '24". */
export const getDayText = (day: Date) => `${day.getDate()} ${monthOf(day)} ${shortYear(day)}`;

/** Formats a time, in the device's time zone, as "02:05PM 3 Mar '24". */
export function getDateText(epochMs: number): string {
  const time = new Date(epochMs);
  return `${modifyToFormat(time, 'hh:mmA')} ${getDayText(time)}`;
}

/** Formats the server's "1990-09-05", with or without a time, as "05 Sept 1990". Returns "" if there is no date. */
export function getCalendarDate(date = ''): string {
  const [year, month, day] = (date.split('T')[0] ?? '').split('-');
  const name = monthNames[Number(month) - 1];
  return name && day ? `${twoDigits(Number(day))} ${name} ${year}` : '';
}
