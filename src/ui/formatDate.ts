export const DATE_FORMATS = { DD_MMM_YYYY: 'DD MMM YYYY', MMM_YYYY: 'MMM YYYY' } as const;

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The UTC date of a time in epoch ms, written by the pattern. */
export function formatDate<Time extends number | undefined>(time: Time, pattern: string): string | Time {
  if (!time) return time;
  const date = new Date(time);
  const parts: Record<string, string> = {
    DD: twoDigits(date.getUTCDate()),
    MMM: MONTHS[date.getUTCMonth()] ?? '',
    YYYY: String(date.getUTCFullYear()),
    mm: twoDigits(date.getUTCMinutes()),
    ss: twoDigits(date.getUTCSeconds()),
  };
  return pattern.replace(/DD|MMM|YYYY|mm|ss/g, (letters) => parts[letters] ?? letters);
}

export const formatDateToMMMYYYY = (time: number | undefined) => formatDate(time, DATE_FORMATS.MMM_YYYY);

/** On the device's own clock. */
export const getTimeDiffInSeconds = (time: number) => (time - Date.now()) / 1000;
