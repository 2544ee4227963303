interface Named {
  name?: string;
}

/** Lists by language; "english" is the whole one. */
export type ListsByLanguage<T> = Record<string, T[] | undefined>;

/** The English list with those entries replaced, by name, that the language has. Null without an English list. */
export function localizedList<T extends Named>(lists: ListsByLanguage<T> | undefined, language?: string): T[] | null {
  const english = lists?.english;
  if (!english) return null;
  const own = language ? lists[language] : undefined;
  if (!own?.length || language === 'english') return english;
  const translations = new Map(own.map((entry) => [entry.name, entry]));
  return english.map((entry) => translations.get(entry.name) ?? entry);
}
