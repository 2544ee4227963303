import { insertedText } from '@/platform/ui/fields/fitText';

// What a field for a mobile number accepts: ten digits, but users also enter "+91 98765-43210" or "098765 43210", so
// separators and prefixes are removed. The difficulty is a 91 at the start: it can be the country code, or the first
// digits of a number such as 91987 65432.

const LENGTH = 10;

export const isValidNumber = (text: string): boolean => /^[0-9]{10}$/.test(text);

/** Whether a text is wrong. Short texts, and incomplete numbers after a country code, are only unfinished. */
export const isWrongNumber = (text: string): boolean =>
  text.length >= LENGTH && !isValidNumber(text) && !INCOMPLETE_AFTER_COUNTRY_CODE.test(text);

/** Spaces, dots, brackets, hyphens, and invisible characters that phones copy along with a number. */
const SEPARATORS = /[\s.()\u2010-\u2015\u200b-\u200f\u202a-\u202e\u2060-\u2069-]/g;

/** Any of +91, 0091, 91 and 0, also several, before exactly ten digits. */
const PREFIXES = /^(?:(?:\+|00)?91|0)*(?=[0-9]{10}(?![0-9]))/;

/**
 * +91 or 0091 with up to nine more digits, or 91 with exactly nine: with fewer, the 91 may belong to the number. Mobile
 * numbers start with 6 to 9, so a 91 before 0 to 5 is not a country code.
 */
const INCOMPLETE_AFTER_COUNTRY_CODE = /^(?:(?:\+|00)91[0-9]{0,9}|91[6-9][0-9]{8})$/;

/** The start of a text whose prefix was not removed: of another country, or with too many digits after it. */
const REMAINING_PREFIX = /^(?:\+|(?=[0-9]{11})(?:0|91[6-9]))/;

/**
 * Returns the field's new content after the user has changed it from `previous` to `text`. A country code is only
 * removed once ten digits follow it. `isFinished`: the user had finished entering `previous`, so a 91 at its start is
 * not a country code.
 */
export function acceptedNumber(text: string, previous = '', isFinished = false): string {
  const compact = text.replace(SEPARATORS, '');
  // Ten digits may start with a prefix, so one or two more can follow: `0987654321` + `0`, or `9198765432` + `1` + `0`
  // if the user hadn't finished.
  const mayHavePrefix = !isFinished || previous.startsWith('0');
  const mayCompleteNumber = mayHavePrefix && compact.startsWith(previous) && compact.length <= LENGTH + 2;
  // Otherwise ignore digits added to a complete number, because they would push out its last ones.
  if (isValidNumber(previous) && !mayCompleteNumber && insertedText(previous, compact)) return previous;
  if (INCOMPLETE_AFTER_COUNTRY_CODE.test(compact)) return compact;
  const number = compact.replace(PREFIXES, '');
  // Don't shorten a text with a wrong prefix or too many digits: its first ten digits may be someone else's number.
  return REMAINING_PREFIX.test(number) ? number : number.slice(0, LENGTH);
}

/** Returns the ten digits of a number suggested by the device, if it is an Indian one. */
export const numberFromHint = (hint: string): string | undefined => hint.match(/^\+91([0-9]{10})$/)?.[1];
