const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

const twoDigits = (value: number) => String(value).padStart(2, '0');

const WRITERS: Readonly<Record<string, (date: Date) => string>> = {
  YYYY: (date) => String(date.getFullYear()),
  MMM: (date) => MONTHS[date.getMonth()] ?? '',
  DD: (date) => twoDigits(date.getDate()),
  hh: (date) => twoDigits(date.getHours() % 12 || 12),
  h: (date) => String(date.getHours() % 12 || 12),
  mm: (date) => twoDigits(date.getMinutes()),
  a: (date) => (date.getHours() < 12 ? 'am' : 'pm'),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
};

/** The phone's local time by a pattern: "05:30 pm, 12 Mar 2024". */
export function modifyToFormat(time: number | Date, pattern = 'hh:mm a, DD MMM YYYY'): string {
  const date = new Date(time);
  return pattern.replace(/YYYY|MMM|DD|hh?|mm|a|A/g, (letters) => WRITERS[letters]?.(date) ?? letters);
}
