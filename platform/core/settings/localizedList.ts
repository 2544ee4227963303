interface Named {
  name?: string;
}

/** Lists by language; "english" is the whole one. */
export type ListsByLanguage<T> = Record<string, T[] | undefined>;

/** The lists come from outside. */
const listIn = <T>(list: T[] | undefined) => (Array.isArray(list) ? list.filter(Boolean) : undefined);

/** The English list with those entries replaced, by name, that the language has. Null without an English list. */
export function localizedList<T extends Named>(lists: ListsByLanguage<T> | undefined, language?: string): T[] | null {
  const english = listIn(lists?.english);
  if (!english) return null;
  const own = listIn(language ? lists?.[language] : undefined);
  if (!own?.length || language === 'english') return english;
  const translations = new Map(own.map((entry) => [entry.name, entry]));
  return english.map((entry) => translations.get(entry.name) ?? entry);
}
