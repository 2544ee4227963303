import ranges from '@fontsource/poppins/unicode.json';
import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { retryOnReturn } from '@/device/retryOnReturn';
import { firstLanguage, languagesJson } from '@/platform/i18n/languagesJson';
import { AsyncStorageProvider } from '../storage';
import type { FontFamily } from './FONTS';
import { OTHER_SCRIPTS } from './otherScripts';
import type { UseAppFonts } from './useAppFonts.types';

// Phones bundle each weight as one file of 150 KB. Here it is split by characters, such as Latin, and the browser
// downloads only the files that a text needs. The app waits for the first ones, so that no text changes its font while
// the user reads it.

const FILES: Record<FontFamily, Record<keyof typeof ranges, number>> = {
  'Poppins-Light': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-300-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-300-normal.woff2'),
    latin: require('@/platform/assets/fonts/poppins-latin-300.woff2'),
  },
  'Poppins-Regular': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-400-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-400-normal.woff2'),
    latin: require('@/platform/assets/fonts/poppins-latin-400.woff2'),
  },
  'Poppins-Medium': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-500-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-500-normal.woff2'),
    latin: require('@/platform/assets/fonts/poppins-latin-500.woff2'),
  },
  'Poppins-SemiBold': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-600-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-600-normal.woff2'),
    latin: require('@/platform/assets/fonts/poppins-latin-600.woff2'),
  },
  'Poppins-Bold': {
    devanagari: require('@fontsource/poppins/files/poppins-devanagari-700-normal.woff2'),
    'latin-ext': require('@fontsource/poppins/files/poppins-latin-ext-700-normal.woff2'),
    latin: require('@/platform/assets/fonts/poppins-latin-700.woff2'),
  },
};

/** The characters of each file. The Latin ones also have the rupee sign, which nearly every screen needs. */
const RANGES = {
  devanagari: ranges.devanagari.replace('U+20B9,', ''),
  'latin-ext': ranges['latin-ext'].replace('U+20AD-20C0', 'U+20AD-20B8,U+20BA-20C0'),
  latin: `${ranges.latin},U+20B9`,
};

/** Any character of the Latin file makes the browser download it. */
const LATIN = 'a';
/** The login uses no light weight. */
const LOGIN_FAMILIES = Object.keys(FILES).filter((family) => family !== 'Poppins-Light');
/** The weights that the first screens use for scripts other than Latin. */
const OTHER_SCRIPT_FAMILIES: FontFamily[] = ['Poppins-Regular', 'Poppins-SemiBold'];
const LONGEST_WAIT_MS = 3_000;

const fontFace = (family: string, file: number, range: string) =>
  `@font-face{font-family:"${family}";src:url("${Asset.fromModule(file).uri}") format("woff2");unicode-range:${range};font-display:swap}`;

const loadFilesFor = (characters: string, families = Object.keys(FILES)) =>
  Promise.allSettled(families.map((family) => document.fonts.load(`16px "${family}"`, characters)));

async function loadLatin() {
  const isSignedIn = Boolean(await AsyncStorageProvider.getUserId());
  if (isSignedIn) return loadFilesFor(LATIN);
  await loadFilesFor(LATIN, LOGIN_FAMILIES);
  void loadFilesFor(LATIN);
}

/** Loads the script of the user's language, by means of a text in that language. */
async function loadScriptOfLanguage() {
  await firstLanguage;
  await loadFilesFor(languagesJson.getValue('login', 'loginSignupTitle'), OTHER_SCRIPT_FAMILIES);
}

/** Loads fonts that have failed again when the connection returns. */
function retryFailedFonts(style: HTMLStyleElement) {
  let stopWaiting = () => {};
  document.fonts.addEventListener('loadingerror', () => {
    stopWaiting();
    stopWaiting = retryOnReturn(() => {
      stopWaiting();
      // Browsers only try again if the text is different. Fonts that have loaded stay.
      style.textContent += ' ';
    });
  });
}

function loadFonts(): Promise<unknown> {
  const faces = Object.entries(FILES).flatMap(([family, files]) =>
    Object.entries(files).map(([subset, file]) => fontFace(family, file, RANGES[subset as keyof typeof RANGES])),
  );
  const others = OTHER_SCRIPTS.flatMap(({ files, range }) =>
    Object.entries(files).map(([family, file]) => fontFace(family, file, range)),
  );
  const style = document.createElement('style');
  style.textContent = [...faces, ...others].join('');
  document.head.append(style);
  retryFailedFonts(style);
  // `awakeTimeout`: after a busy moment, a normal timer could fire although the fonts have loaded in the meantime.
  const timeout = new Promise<void>((resolve) => awakeTimeout(resolve, LONGEST_WAIT_MS));
  return Promise.race([Promise.all([loadLatin(), loadScriptOfLanguage()]), timeout]);
}

const firstFonts = loadFonts();

export const useAppFonts: UseAppFonts = () => {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    void firstFonts.then(() => setIsReady(true));
  }, []);
  return isReady;
};
