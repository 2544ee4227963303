import { preferences } from '@/device/storage';
import { bangla } from './bangla';
import { english } from './english';
import { gujrati } from './gujrati';
import { hindi } from './hindi';
import { kannada } from './kannada';
import { getLanguage, halvesOf, languageInit, languagesJson, loadLanguage, onTheGoLanguage } from './languagesJson';
import { marathi } from './marathi';
import type { StringTable } from './StringTable';
import { tamil } from './tamil';
import { telugu } from './telugu';

test.each([
  ['nothing', null, 'english', 'Get Started'],
  ['the text "null"', 'null', 'english', 'Get Started'],
  ['a language without translations', 'malayalam', 'malayalam', 'Get Started'],
  ['an unknown code', 'klingon', 'english', 'Get Started'],
  ['Hindi', 'hindi', 'hindi', 'शुरू करें'],
])('the language at launch with %s stored', async (_case, stored, code, text) => {
  await preferences.clear();
  if (stored) await preferences.set('LANGUAGE', stored);
  expect(await languageInit()).toBe(code);
  expect(getLanguage.getValue()).toBe(code);
  expect(languagesJson.getValue('login', 'getStarted')).toBe(text);
  // No other language has the section "tds".
  expect(languagesJson.getValue('tds', 'or')).toBe(' or ');
});

test('texts can be shown in a language before it is selected', async () => {
  await loadLanguage('tamil');
  expect(onTheGoLanguage.getValue('headerTitle', 'chooseLanguage', 'tamil')).toBe('மொழியைத் தேர்ந்தெடுங்கள்');
});

test('both halves of a sentence are in the same language', async () => {
  await preferences.set('LANGUAGE', 'hindi');
  await languageInit();
  expect(halvesOf('newReferral', 'postYoutubeVideo', 'talkAboutTorvex').join('')).toMatch(/^Youtube पर .* और\nबताएं/);
  // Hindi lacks the second half of this one.
  expect(halvesOf('newReferral', 'postYoutubeVideo', 'talkAboutTorvexVOD').join('')).toMatch(/^Post a video .* and\n/);
});

const count = (text: string, marker: string) => text.split(marker).length - 1;
/** One text contains the support's address, which is a "%s" in English but written out in the translations. */
const expectedValueCount = (key: string, englishText: string) =>
  count(englishText, '%s') - (key === 'maxBankAccountError' ? 1 : 0);

const translations = Object.entries({ bangla, gujrati, hindi, kannada, marathi, tamil, telugu });

test('no English text is empty or contains an unknown placeholder', () => {
  const texts = Object.values(english).flatMap((section): string[] => Object.values(section));
  expect(texts.filter((text) => text.trim() === '')).toEqual([]);
  const markers = texts.flatMap((text) => text.match(/%(?:brand\w*|[a-z])|#\w+#/gi) ?? []);
  expect([...new Set(markers)].sort()).toEqual(['#dc#', '%brandName', '%brandSupport', '%s']);
});

test.each(translations)('%s has all texts of the sign-in', (_name, table) => {
  const sections = ['login', 'otp', 'loginReferral', 'exitApp'] as const;
  const missing = sections.flatMap((section) =>
    Object.keys(english[section]).filter((key) => !table[section]?.[key]?.trim()),
  );
  expect(missing).toEqual([]);
});

test.each(translations)('every text in %s has the same places for values and coins as in English', (_name, table) => {
  const wrong = Object.entries(table).flatMap(([section, texts]) =>
    Object.entries(texts ?? {}).filter(([key, text]) => {
      const original = (english as StringTable)[section]?.[key];
      // The translations have a few more texts, which nothing uses.
      if (original === undefined) return text.includes('%s');
      return expectedValueCount(key, original) !== count(text, '%s') || count(original, '#dc#') !== count(text, '#dc#');
    }),
  );
  expect(wrong).toEqual([]);
});
