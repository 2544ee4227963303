import { recordsIn } from '@/platform/core/utils/recordsIn';

export const PAGE_SIZE = 10;

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** Where the next page starts, counted in entries. */
  next: number;
  isEnd: boolean;
}

/**
 * Adds the page that was asked for from `start` on. What is known is replaced, since it may have changed. The newest page
 * again changes no more than that; when others stand in it, the list starts over.
 */
export function joinPage<T extends object>(
  known: PagedList<T>,
  given: (T | undefined)[],
  start: number,
  idOf: (entry: T) => number | string | undefined,
): PagedList<T> {
  const page = recordsIn(given);
  const isLast = given.length < PAGE_SIZE;
  const keyOf = (entry: T | undefined) => String(entry && idOf(entry));
  const told = new Map(page.map((entry) => [keyOf(entry), entry]));
  const replaced = known.list.map((entry) => told.get(keyOf(entry)) ?? entry);
  if (start === 0 && known.next > 0) {
    const isSame = page.every((entry, at) => keyOf(entry) === keyOf(known.list[at]));
    if (isSame && page.length > 0 && (!isLast || known.list.length === page.length))
      return { ...known, list: replaced };
    return { list: page, next: PAGE_SIZE, isEnd: isLast };
  }
  const held = new Set(replaced.map(keyOf));
  return {
    // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
    list: [...replaced, ...page.filter((entry) => !held.has(keyOf(entry)))],
    next: Math.max(known.next, start + PAGE_SIZE),
    isEnd: known.isEnd || isLast,
  };
}
