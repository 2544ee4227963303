const PAGE_SIZE = 10;

export interface PagedList<T> {
  /** Newest first. */
  list: T[];
  /** Where the next page starts, counted in entries. */
  next: number;
  isEnd: boolean;
}

/** Adds the page that was asked for; the newest page again changes nothing, and newer entries start the list over. */
export function joinPage<T>(known: PagedList<T>, page: T[], idOf: (entry: T) => number | string): PagedList<T> {
  const idAt = (list: T[], at: number) => (list[at] ? Number.parseInt(String(idOf(list[at])), 10) : Number.NaN);
  const newest = idAt(page, 0);
  if (newest === idAt(known.list, 0)) return known;
  const start = newest > idAt(known.list, 0) ? { list: [], next: 0, isEnd: false } : known;
  // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
  const oldest = idAt(start.list, start.list.length - 1);
  return {
    list: [...start.list, ...page.filter((_entry, at) => !(idAt(page, at) >= oldest))],
    next: start.next + PAGE_SIZE,
    isEnd: start.isEnd || page.length < PAGE_SIZE,
  };
}
