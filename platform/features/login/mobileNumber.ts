const LENGTH = 10;

export const isValidNumber = (text: string): boolean => /^[0-9]{10}$/.test(text);

/** Shorter texts are not wrong yet; a full one that is no number is. */
export const isWrongNumber = (text: string): boolean => text.length === LENGTH && !isValidNumber(text);

/** Blanks, dots, brackets, hyphens, and the invisible marks that phones copy along with a number. */
const BETWEEN_DIGITS = /[\s.()\u2010-\u2015\u200b-\u200f\u202a-\u202e\u2060-\u2069-]/g;

/** What the field takes of a text. A pasted number may come with its country code, and as contacts write it. */
export function numberFrom(text: string): string {
  const bare = text.replace(BETWEEN_DIGITS, '');
  return bare.match(/^(?:(?:\+|00)?91|0)([0-9]{10})$/)?.[1] ?? bare.slice(0, LENGTH);
}

/** The ten digits of a number that the phone has offered, if it is an Indian one. */
export const numberFromHint = (hint: string): string | undefined => hint.match(/^\+91([0-9]{10})$/)?.[1];
