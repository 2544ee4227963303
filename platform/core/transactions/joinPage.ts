import { recordsIn } from '../utils/recordsIn';

const PAGE_SIZE = 10;

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** Where the next page starts, counted in entries. */
  next: number;
  isEnd: boolean;
}

/**
 * Adds the page that was asked for from `start` on. The newest page again changes nothing, newer entries start the list
 * over, and a page that comes twice counts once.
 */
export function joinPage<T extends object>(
  known: PagedList<T>,
  given: (T | undefined)[],
  start: number,
  idOf: (entry: T) => number | string,
): PagedList<T> {
  const page = recordsIn(given);
  const numberOf = (entry: T) => Number.parseInt(String(idOf(entry)), 10);
  const newestOf = ([first]: T[]) => (first ? numberOf(first) : Number.NaN);
  if (newestOf(page) === newestOf(known.list)) return known;
  const base = newestOf(page) > newestOf(known.list) ? { list: [], next: 0, isEnd: false } : known;
  // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
  const here = new Set(base.list.map(numberOf));
  return {
    list: [...base.list, ...page.filter((entry) => !here.has(numberOf(entry)))],
    next: Math.max(base.next, start + PAGE_SIZE),
    isEnd: base.isEnd || given.length < PAGE_SIZE,
  };
}
