const LENGTH = 10;

export const isValidNumber = (text: string): boolean => /^[0-9]{10}$/.test(text);

/** Shorter texts are not wrong yet; a full one that is no number is. */
export const isWrongNumber = (text: string): boolean => text.length === LENGTH && !isValidNumber(text);

/** What the field takes of a text. A pasted number may come with its country code, blanks or hyphens. */
export function numberFrom(text: string): string {
  const pasted = text.replace(/[\s()-]/g, '').match(/^(?:\+?91|0)([0-9]{10})$/);
  return pasted?.[1] ?? text.slice(0, LENGTH);
}

/** The ten digits of a number that the phone has offered, if it is an Indian one. */
export const numberFromHint = (hint: string): string | undefined => hint.match(/^\+91([0-9]{10})$/)?.[1];
