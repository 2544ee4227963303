interface Named {
  name?: string;
}

/** Lists by language; "english" is the whole one. */
export type ListsByLanguage<T> = Record<string, T[] | undefined>;

/** The lists come from outside. */
const listIn = <T>(list: T[] | undefined) => (Array.isArray(list) ? list.filter(Boolean) : undefined);

/** The English list with the first of each name replaced that the language has. Null without an English list. */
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
