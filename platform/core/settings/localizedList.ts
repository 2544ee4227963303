interface Named {
  name?: string;
}

/** Lists by language. The "english" one is complete. */
export type ListsByLanguage<T> = Record<string, T[] | undefined>;

/** The lists come from a server, so their type is not guaranteed. */
const listIn = <T>(list: T[] | undefined) => (Array.isArray(list) ? list.filter(Boolean) : undefined);

/**
 * Returns the English list, with entries replaced by those of the same name in `language`. Returns null if there is no
 * English list.
 */
export function localizedList<T extends Named>(lists: ListsByLanguage<T> | undefined, language?: string): T[] | null {
  const english = listIn(lists?.english);
  if (!english) return null;
  const own = listIn(language ? lists?.[language] : undefined);
  if (!own?.length || language === 'english') return english;
  const list = [...english];
  for (const entry of own) {
    const at = english.findIndex(({ name }) => name === entry.name);
    if (at >= 0) list[at] = entry;
  }
  return list;
}
