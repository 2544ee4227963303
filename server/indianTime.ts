// Days, months and tax years in Indian time, whatever the server's time zone. All times are in milliseconds since 1970.

const OFFSET_MS = 5.5 * 3_600_000;

/** Returns a date whose UTC fields are those of the clock in India. */
const inIndia = (time: number) => new Date(time + OFFSET_MS);

/** Returns the date, as "2026-04-01". */
export const dayOf = (time: number) => inIndia(time).toISOString().slice(0, 10);
/** Returns date and time, as "2026-04-01 00:30". */
export const minuteOf = (time: number) => inIndia(time).toISOString().slice(0, 16).replace('T', ' ');
export const monthOf = (time: number) => inIndia(time).toISOString().slice(0, 7);

/** Returns the Indian financial year, from 1 April of the year `from` to 31 March of the year `to`. */
export function financialYearOf(time: number): { from: number; to: number; startsAt: number } {
  const date = inIndia(time);
  const from = date.getUTCMonth() < 3 ? date.getUTCFullYear() - 1 : date.getUTCFullYear();
  return { from, to: from + 1, startsAt: Date.UTC(from, 3, 1) - OFFSET_MS };
}

export const startOfDay = (time: number) => Date.parse(`${dayOf(time)}T00:00:00Z`) - OFFSET_MS;
export const startOfMonth = (time: number) => Date.parse(`${monthOf(time)}-01T00:00:00Z`) - OFFSET_MS;

/** Returns the last millisecond of the month. */
export function endOfMonth(time: number): number {
  const date = inIndia(time);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1) - OFFSET_MS - 1;
}

/** Returns the same day of an earlier month, or that month's last day if it is shorter. */
export function monthsBefore(time: number, months: number): number {
  const date = inIndia(time);
  const day = date.getUTCDate();
  date.setUTCMonth(date.getUTCMonth() - months);
  if (date.getUTCDate() !== day) date.setUTCDate(0);
  return date.getTime() - OFFSET_MS;
}
