import { modifyToFormat } from '@/platform/core/utils/dates';
import { monthNames } from './tables';

/** Settlements are counted by days in India, whatever zone the phone is set to. */

const INDIA_MS = 5.5 * 3_600_000;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const dateOf = (day: Date) => `${day.getFullYear()}-${twoDigits(day.getMonth() + 1)}-${twoDigits(day.getDate())}`;

/** A calendar day, from its first second in India to its last. */
export const startOfDay = (day: Date) => new Date(`${dateOf(day)}T00:00:00+05:30`);
export const endOfDay = (day: Date) => new Date(`${dateOf(day)}T23:59:59+05:30`);

/** The other way round: the calendar day that such a bound stands for. */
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

/** The last so many days, today included. */
export const getDateRange = (days = 0) => ({ start: startOfDay(daysAgo(days - 1)), end: endOfDay(today()) });

const ofMonth = (monthsBack: number, day: number) => {
  const now = today();
  return new Date(now.getFullYear(), now.getMonth() - monthsBack, day);
};
export const getFirstOfMonth = (monthsBack: number) => startOfDay(ofMonth(monthsBack, 1));
/** Day 0 of the next month. */
export const getLastOfMonth = (monthsBack: number) => endOfDay(ofMonth(monthsBack - 1, 0));

/** Worked out at the tap: an app that stays open over midnight has another today. */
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

/** "05 Sept 1990", of a date with or without a time behind it. */
export function getCalendarDate(told = ''): string {
  const [year, month, day] = (told.split('T')[0] ?? '').split('-');
  const name = monthNames[Number(month) - 1];
  return name && day ? `${twoDigits(Number(day))} ${name} ${year}` : '';
}
