import { validRecords } from '@/platform/core/utils/validRecords';
import { PAGE_SIZE } from '@/protocol/PAGE_SIZE';

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** The number of entries to skip when the next page is requested. */
  next: number;
  isEnd: boolean;
}

type IdOf<T> = (entry: T) => number | string | undefined;

/** Returns a unique key per entry: its id or, if it has none, its content and a number that tells equal ones apart. */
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
 * Adds the page that was requested from index `start` on. Known entries are replaced, as they may have changed. If the
 * newest page is loaded again, its new entries are added at the top, and known ones that it skips are removed.
 */
export function mergePage<T extends object>(
  known: PagedList<T>,
  entries: (T | undefined)[],
  start: number,
  idOf: IdOf<T>,
): PagedList<T> {
  const page = validRecords(entries);
  // Invalid entries count too: a page is only shorter if no other follows.
  const isLast = entries.length < PAGE_SIZE;
  const pageKeys = keysOf(page, idOf);
  const knownKeys = keysOf(known.list, idOf);
  const pageByKey = new Map(page.map((entry, at) => [pageKeys[at], entry]));
  if (start === 0 && known.next > 0) {
    const lastShared = knownKeys.findLastIndex((key) => pageByKey.has(key));
    // The list starts over if the page is all there is, or if entries may be missing between it and the known ones.
    if (isLast || lastShared < 0) return { list: page, next: PAGE_SIZE, isEnd: isLast };
    const list = [...page, ...known.list.slice(lastShared + 1)];
    // The transaction history can only request whole pages, so the next one may begin with known entries.
    const next = Math.max(PAGE_SIZE, Math.floor(list.length / PAGE_SIZE) * PAGE_SIZE);
    return { ...known, list, next };
  }
  const knownKeySet = new Set(knownKeys);
  // New transactions move the older ones down, so the page may begin with entries that are already known. Without an id
  // an entry counts as new, since a known one with the same content may be another transaction.
  const isNew = (entry: T, at: number) => !idOf(entry) || !knownKeySet.has(pageKeys[at] as string);
  return {
    list: [...known.list.map((entry, at) => pageByKey.get(knownKeys[at]) ?? entry), ...page.filter(isNew)],
    next: Math.max(known.next, start + PAGE_SIZE),
    isEnd: known.isEnd || isLast,
  };
}
