import { useSyncExternalStore } from 'react';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { english } from './english';
import { type LanguageCode, languages } from './languages';

type English = typeof english;
export type StringTable = Record<string, Record<string, string> | undefined>;

/** Loaded when first wanted, so that nobody waits for languages that are not shown. */
const loaders: Partial<Record<LanguageCode, () => Promise<StringTable>>> = {};

const tables: Partial<Record<LanguageCode, StringTable>> = { english };
const listeners = new Set<() => void>();
let current: LanguageCode = languages.ENGLISH;

const isLanguage = (code: string): code is LanguageCode => Object.values<string>(languages).includes(code);

const textIn = (code: LanguageCode, section: string, key: string): string =>
  tables[code]?.[section]?.[key] || ((english as StringTable)[section]?.[key] as string);

/** Brings a language's table into memory; without one its texts are English. */
export async function loadLanguage(code: LanguageCode): Promise<void> {
  const load = loaders[code];
  if (!tables[code] && load) tables[code] = await load();
}

/** Makes the stored language the current one. */
export async function languageInit(): Promise<LanguageCode> {
  const stored = await AsyncStorageProvider.getCurrentLanguage();
  const code = isLanguage(stored) ? stored : languages.ENGLISH;
  await loadLanguage(code).catch(() => undefined);
  current = code;
  for (const listener of listeners) listener();
  return code;
}

export const getLanguage = { getValue: (): LanguageCode => current };

export const languagesJson = {
  /** The text in the current language, else in English. Markers are left for the caller to fill. */
  getValue: <S extends keyof English>(section: S, key: keyof English[S] & string): string =>
    textIn(current, section, key),
};

export const onTheGoLanguage = {
  /** The same in any language; `loadLanguage` must have brought it in. */
  getValue: <S extends keyof English>(section: S, key: keyof English[S] & string, code: LanguageCode): string =>
    textIn(code, section, key),
};

/**
 * The current language, for the root of the screens to use as its `key`: the compiler keeps texts that a screen has
 * looked up, so only a fresh tree shows another language.
 */
export function useLanguage(): LanguageCode {
  return useSyncExternalStore((listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  }, getLanguage.getValue);
}

void languageInit();
