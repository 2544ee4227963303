import ranges from '@fontsource/poppins/unicode.json';
import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { firstLanguage, languagesJson } from '@/platform/i18n/languagesJson';
import { AsyncStorageProvider } from '../storage';
import type { FontFamily } from './FONTS';
import { OTHER_SCRIPTS } from './otherScripts';
import type { UseAppFonts } from './useAppFonts.types';

/** Native apps bundle each weight as one file of 150 KB. A browser loads only the subsets it needs: 8 KB for Latin. */
const FILES: Record<FontFamily, Record<keyof typeof ranges, number>> = {
  'Poppins-Light': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-300-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-300-normal.woff2'),
    latin: require('@fontsource/poppins/files/poppins-latin-300-normal.woff2'),
  },
  'Poppins-Regular': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-400-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-400-normal.woff2'),
    latin: require('@fontsource/poppins/files/poppins-latin-400-normal.woff2'),
  },
  'Poppins-Medium': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-500-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-500-normal.woff2'),
    latin: require('@fontsource/poppins/files/poppins-latin-500-normal.woff2'),
  },
  'Poppins-SemiBold': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-600-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-600-normal.woff2'),
    latin: require('@fontsource/poppins/files/poppins-latin-600-normal.woff2'),
  },
  'Poppins-Bold': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-700-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-700-normal.woff2'),
    latin: require('@fontsource/poppins/files/poppins-latin-700-normal.woff2'),
  },
};

/** The login needs only the Latin subset, and no light weight. */
const LETTERS = 'a';
const LOGIN_FAMILIES = Object.keys(FILES).filter((family) => family !== 'Poppins-Light');
/** In another subset, which nearly every other screen needs. */
const RUPEE = '₹';
/** The weights that the first screens use for other scripts. */
const FIRST_FAMILIES: FontFamily[] = ['Poppins-Regular', 'Poppins-SemiBold'];
const LONGEST_WAIT_MS = 3_000;

const fontFace = (family: string, file: number, range: string) =>
  `@font-face{font-family:"${family}";src:url("${Asset.fromModule(file).uri}") format("woff2");unicode-range:${range};font-display:swap}`;

const load = (letters: string, families = Object.keys(FILES)) =>
  Promise.allSettled(families.map((family) => document.fonts.load(`16px "${family}"`, letters)));

async function loadFirst() {
  if (await AsyncStorageProvider.getUserId()) return load(LETTERS + RUPEE);
  await load(LETTERS, LOGIN_FAMILIES);
  void load(LETTERS + RUPEE);
}

/** Loads the letters of the user's language. They are cached after the first visit, so no text changes its font. */
async function loadOwnScript() {
  await firstLanguage;
  await load(languagesJson.getValue('login', 'loginSignupTitle'), FIRST_FAMILIES);
}

function loadFonts(): Promise<unknown> {
  const faces = Object.entries(FILES).flatMap(([family, files]) =>
    Object.entries(files).map(([part, file]) => {
      // The rupee sign is in two subsets: a price must not load the whole Devanagari one.
      const range =
        part === 'devanagari' ? ranges.devanagari.replace('U+20B9,', '') : ranges[part as keyof typeof ranges];
      return fontFace(family, file, range);
    }),
  );
  const others = OTHER_SCRIPTS.flatMap(({ files, range }) =>
    Object.entries(files).map(([family, file]) => fontFace(family, file, range)),
  );
  const style = document.createElement('style');
  style.textContent = [...faces, ...others].join('');
  document.head.append(style);
  // `awakeTimeout`: after a busy moment, a normal timer could fire although the fonts have loaded in the meantime.
  const late = new Promise<void>((resolve) => awakeTimeout(resolve, LONGEST_WAIT_MS));
  return Promise.race([Promise.all([loadFirst(), loadOwnScript()]), late]);
}

const loading = loadFonts();

export const useAppFonts: UseAppFonts = () => {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    void loading.then(() => setIsReady(true));
  }, []);
  return isReady;
};
