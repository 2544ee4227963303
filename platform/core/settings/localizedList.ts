interface Named {
  /** The same in all languages. */
  name?: string;
}

/** Lists by language. The "english" one is complete. */
export type ListsByLanguage<T> = Record<string, T[] | undefined>;

/** Returns undefined for anything but a list: the lists come from a server. */
const checkedList = <T>(list: T[] | undefined) => (Array.isArray(list) ? list.filter(Boolean) : undefined);

/**
 * Returns the English list, with entries replaced by those of the same name in `language`. Returns null if there is no
 * English list.
 */
export function localizedList<T extends Named>(lists: ListsByLanguage<T> | undefined, language?: string): T[] | null {
  const english = checkedList(lists?.english);
  if (!english) return null;
  const translated = checkedList(language ? lists?.[language] : undefined);
  if (!translated?.length || language === 'english') return english;
  const list = [...english];
  for (const entry of translated) {
    const index = english.findIndex(({ name }) => name === entry.name);
    if (index >= 0) list[index] = entry;
  }
  return list;
}
