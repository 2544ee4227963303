import { recordsIn } from '@/platform/core/utils/recordsIn';

const PAGE_SIZE = 10;

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** Where the next page starts, counted in entries. */
  next: number;
  isEnd: boolean;
}

/**
 * Adds the page that was asked for from `start` on. The newest page again changes nothing, one with newer entries starts
 * the list over, and a page that comes twice counts once.
 */
export function joinPage<T extends object>(
  known: PagedList<T>,
  given: (T | undefined)[],
  start: number,
  idOf: (entry: T) => number | string | undefined,
): PagedList<T> {
  const page = recordsIn(given);
  const isIn = (list: T[], entry: T) => list.some((other) => String(idOf(other)) === String(idOf(entry)));
  const newest = start === 0 ? page[0] : undefined;
  if (newest && isIn(known.list, newest)) return known;
  const { list, next, isEnd } = newest ? { list: [], next: 0, isEnd: false } : known;
  return {
    // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
    list: [...list, ...page.filter((entry) => !isIn(list, entry))],
    next: Math.max(next, start + PAGE_SIZE),
    isEnd: isEnd || given.length < PAGE_SIZE,
  };
}
