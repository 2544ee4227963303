import { timeTold } from '@/platform/core/utils/dates';

/** Seconds, infinite while one of the two is not known. */
export function getTimeDiff(start?: string, end?: string): number {
  const from = timeTold(start);
  const to = timeTold(end);
  return from === undefined || to === undefined ? Number.POSITIVE_INFINITY : (to - from) / 1_000;
}

export const secondsSince = (start?: string) => getTimeDiff(start, String(Date.now()));
