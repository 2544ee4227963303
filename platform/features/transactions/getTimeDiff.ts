import { parseTime } from '@/platform/core/utils/dates';

/** Returns the difference in seconds; infinite if one of the dates is unknown. */
export function getTimeDiff(start?: string, end?: string): number {
  const from = parseTime(start);
  const to = parseTime(end);
  return from === undefined || to === undefined ? Number.POSITIVE_INFINITY : (to - from) / 1_000;
}

export const secondsSince = (start?: string) => getTimeDiff(start, String(Date.now()));
