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
  const numberOf = (entry: T) => Number.parseInt(String(idOf(entry)), 10);
  const newestOf = ([first]: T[]) => (first ? numberOf(first) : Number.NaN);
  if (newestOf(page) === newestOf(known.list)) return known;
  const start = newestOf(page) > newestOf(known.list) ? { list: [], next: 0, isEnd: false } : known;
  // An entry that came in meanwhile has pushed the older ones down, so the page may begin with some that are here.
  const here = new Set(start.list.map(numberOf));
  return {
    list: [...start.list, ...page.filter((entry) => !here.has(numberOf(entry)))],
    next: start.next + PAGE_SIZE,
    isEnd: start.isEnd || page.length < PAGE_SIZE,
  };
}
