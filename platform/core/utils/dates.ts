const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const UNITS_MS: Record<string, number> = { hrs: 3_600_000, min: 60_000, sec: 1_000 };

const hourAndMinute = (date: Date) => `${date.getHours() % 12 || 12}:${String(date.getMinutes()).padStart(2, '0')}`;
const halfOfDay = (date: Date) => (date.getHours() < 12 ? 'am' : 'pm');

export const isDateEqual = (one: Date, other: Date): boolean => one.toDateString() === other.toDateString();

/** "5 Jan 2024" */
export function formateDateForReferral(timeMs: number): string {
  const date = new Date(timeMs);
  return `${date.getDate()} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}

/** The same for the day that it is in UTC. */
export function getShortDateTime(timeMs: number): string {
  const date = new Date(timeMs);
  return `${date.getUTCDate()} ${MONTHS[date.getUTCMonth()]} ${date.getUTCFullYear()}`;
}

/** "3:05pm, 5 Jan 2024" */
export function getFormattedTimeDate(timeMs: number): string {
  const date = new Date(timeMs);
  return `${hourAndMinute(date)}${halfOfDay(date)}, ${formateDateForReferral(timeMs)}`;
}

function relativeDay(date: Date): string {
  const now = new Date();
  if (isDateEqual(date, now)) return 'Today';
  if (isDateEqual(date, new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1))) return 'Yesterday';
  return `${date.getDate()} ${date.toLocaleDateString(undefined, { month: 'short' })}`;
}

/** "Yesterday, 11:55 pm" */
export function getTimeWithRelativeDate(timeMs: number): string {
  const date = new Date(timeMs);
  return `${relativeDay(date)}, ${hourAndMinute(date)} ${halfOfDay(date)}`;
}

export const checkIfDatePassed = (timeMs: number): boolean => Date.now() > timeMs;

/** Milliseconds of an "hrs", "min" or "sec". */
export const getTimeScale = (unit: string): number => UNITS_MS[unit] ?? 0;

export const hoursShortForm = (hours: number): string => (hours > 1 ? 'hrs' : 'hr');
export const hoursFullForm = (hours: number): string => (hours > 1 ? 'hours' : 'hour');
