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
 * again brings new entries before the known ones, and what has left it is dropped.
 */
export function joinPage<T extends object>(
  known: PagedList<T>,
  given: (T | undefined)[],
  start: number,
  idOf: (entry: T) => number | string | undefined,
): PagedList<T> {
  const page = recordsIn(given);
  const isLast = given.length < PAGE_SIZE;
  // Without an id an entry is the same only when all of it is.
  const keyOf = (entry: T) => String(idOf(entry) ?? JSON.stringify(entry));
  const told = new Map(page.map((entry) => [keyOf(entry), entry]));
  if (start === 0 && known.next > 0) {
    const lastShared = known.list.findLastIndex((entry) => told.has(keyOf(entry)));
    // Others may stand between the page and what is known, so the list starts over.
    if (isLast || lastShared < 0) return { list: page, next: PAGE_SIZE, isEnd: isLast };
    const list = [...page, ...known.list.slice(lastShared + 1)];
    // Only whole pages can be asked for.
    const next = Math.max(PAGE_SIZE, Math.floor(list.length / PAGE_SIZE) * PAGE_SIZE);
    return { ...known, list, next };
  }
  const replaced = known.list.map((entry) => told.get(keyOf(entry)) ?? entry);
  const held = new Set(replaced.map(keyOf));
  return {
    // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
    list: [...replaced, ...page.filter((entry) => !held.has(keyOf(entry)))],
    next: Math.max(known.next, start + PAGE_SIZE),
    isEnd: known.isEnd || isLast,
  };
}
