const OFFSET_MS = 5.5 * 3_600_000;

const local = (time: number) => new Date(time + OFFSET_MS);

/** Daily limits and tax years change at midnight in India, whatever the server's time zone. */
export const dayOf = (time: number) => local(time).toISOString().slice(0, 10);
/** With minutes: "2026-04-01 00:30". */
export const minuteOf = (time: number) => local(time).toISOString().slice(0, 16).replace('T', ' ');
export const monthOf = (time: number) => local(time).toISOString().slice(0, 7);

/** The Indian financial year, from 1 April to 31 March. */
export function financialYearOf(time: number): { from: number; to: number; startsAt: number } {
  const date = local(time);
  const from = date.getUTCMonth() < 3 ? date.getUTCFullYear() - 1 : date.getUTCFullYear();
  return { from, to: from + 1, startsAt: Date.UTC(from, 3, 1) - OFFSET_MS };
}

export const startOfDay = (time: number) => Date.parse(`${dayOf(time)}T00:00:00Z`) - OFFSET_MS;
export const startOfMonth = (time: number) => Date.parse(`${monthOf(time)}-01T00:00:00Z`) - OFFSET_MS;

/** Returns the last millisecond of the month. */
export function endOfMonth(time: number): number {
  const date = local(time);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1) - OFFSET_MS - 1;
}

/** Returns the same day of an earlier month, or that month's last day if it is shorter. */
export function monthsBefore(time: number, months: number): number {
  const date = local(time);
  const day = date.getUTCDate();
  date.setUTCMonth(date.getUTCMonth() - months);
  if (date.getUTCDate() !== day) date.setUTCDate(0);
  return date.getTime() - OFFSET_MS;
}
