import { parseTime } from '@/platform/core/utils/dates';

/** Returns the seconds between two times (dates, or milliseconds as text), or infinity if one of them is unknown. */
export function getTimeDiff(start?: string, end?: string): number {
  const startMs = parseTime(start);
  const endMs = parseTime(end);
  return startMs === undefined || endMs === undefined ? Number.POSITIVE_INFINITY : (endMs - startMs) / 1_000;
}

export const secondsSince = (start?: string) => getTimeDiff(start, String(Date.now()));
