import { validRecords } from '@/platform/core/utils/validRecords';
import { PAGE_SIZE } from '@/protocol/PAGE_SIZE';

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** The index at which the next page starts. */
  next: number;
  isEnd: boolean;
}

type IdOf<T> = (entry: T) => number | string | undefined;

/** Returns a key per entry. Entries without an id are identified by their content, and equal ones by their order. */
function keysOf<T>(list: readonly T[], idOf: IdOf<T>): string[] {
  const counts = new Map<string, number>();
  return list.map((entry) => {
    const id = idOf(entry);
    if (id) return String(id);
    const content = JSON.stringify(entry);
    const count = (counts.get(content) ?? 0) + 1;
    counts.set(content, count);
    return `${content} ${count}`;
  });
}

/**
 * Adds the page that was requested from `start` on. Known entries are replaced, as they may have changed. When the
 * newest page is loaded again, its new entries come first, and entries that are no longer on it are dropped.
 */
export function mergePage<T extends object>(
  known: PagedList<T>,
  entries: (T | undefined)[],
  start: number,
  idOf: IdOf<T>,
): PagedList<T> {
  const page = validRecords(entries);
  const isLast = entries.length < PAGE_SIZE;
  const pageKeys = keysOf(page, idOf);
  const knownKeys = keysOf(known.list, idOf);
  const pageByKey = new Map(page.map((entry, at) => [pageKeys[at], entry]));
  if (start === 0 && known.next > 0) {
    const lastShared = knownKeys.findLastIndex((key) => pageByKey.has(key));
    // There may be other entries between the page and the known ones, so the list starts over.
    if (isLast || lastShared < 0) return { list: page, next: PAGE_SIZE, isEnd: isLast };
    const list = [...page, ...known.list.slice(lastShared + 1)];
    // Only whole pages can be requested.
    const next = Math.max(PAGE_SIZE, Math.floor(list.length / PAGE_SIZE) * PAGE_SIZE);
    return { ...known, list, next };
  }
  const knownKeySet = new Set(knownKeys);
  // New entries may have moved the older ones down, so the page may begin with some that are already known.
  const isNew = (entry: T, at: number) => !idOf(entry) || !knownKeySet.has(pageKeys[at] as string);
  return {
    list: [...known.list.map((entry, at) => pageByKey.get(knownKeys[at]) ?? entry), ...page.filter(isNew)],
    next: Math.max(known.next, start + PAGE_SIZE),
    isEnd: known.isEnd || isLast,
  };
}
