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
 * Adds the page that was asked for from `start` on. What is known is replaced, since it may have changed; a newest page
 * with new entries starts the list over.
 */
export function joinPage<T extends object>(
  known: PagedList<T>,
  given: (T | undefined)[],
  start: number,
  idOf: (entry: T) => number | string | undefined,
): PagedList<T> {
  const page = recordsIn(given);
  const keyOf = (entry: T) => String(idOf(entry));
  const told = new Map(page.map((entry) => [keyOf(entry), entry]));
  const added = (list: T[]) => {
    const held = new Set(list.map(keyOf));
    return page.filter((entry) => !held.has(keyOf(entry)));
  };
  const replaced = known.list.map((entry) => told.get(keyOf(entry)) ?? entry);
  const isOver = start === 0 && added(known.list).length > 0;
  if (start === 0 && page.length > 0 && !isOver) return { ...known, list: replaced };
  const { list, next, isEnd } = isOver ? { list: [], next: 0, isEnd: false } : { ...known, list: replaced };
  return {
    // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
    list: [...list, ...added(list)],
    next: Math.max(next, start + PAGE_SIZE),
    isEnd: isEnd || given.length < PAGE_SIZE,
  };
}
