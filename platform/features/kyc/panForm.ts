import { isMinorAge, NAME_REGEX, parseServerDate } from '@/platform/core/identity/identityRules';
import { REASON_CODE } from '@/platform/core/identity/kycSteps';
import type { PanData } from './calls';
import type { ConfirmedField } from './events';

export const PAN_NUMBER_LENGTH = 10;

/** Whether this is a PAN, such as ABCDE1234F. */
export const isPanFormDataValid = (text: string): boolean => /^[A-Za-z]{5}\d{4}[A-Za-z]$/.test(text);

/** The form in which the player corrects what was read from their PAN card. */
export interface PanForm {
  name: string;
  documentNumber: string;
  /** YYYY-MM-DD */
  dob: string;
}

/** Returns the form with the details that were read from the card. A date that doesn't exist is left out. */
export const formFrom = ({ name = '', documentNumber = '', dob = '' }: PanData = {}): PanForm => ({
  name,
  documentNumber: documentNumber.toUpperCase(),
  dob: parseServerDate(dob) ? dob : '',
});

const countForbidden = (name: string) => [...name].filter((letter) => !NAME_REGEX.test(letter)).length;

/** Whether an edit adds no forbidden character. The name on the card may contain some, such as an apostrophe. */
export const isNameEditAllowed = (text: string, previous: string): boolean =>
  countForbidden(text) <= countForbidden(previous);

/** In these functions, `fromCard` is the form as it was before the player changed it. */
export const editedFields = (form: PanForm, fromCard: PanForm): (keyof PanForm)[] =>
  (Object.keys(form) as (keyof PanForm)[]).filter((field) => form[field] !== fromCard[field]);

/** Whether some details could not be read. If `extractSuccess` is missing, an empty field says so. */
export function isPartlyRead(fromCard: PanForm, extractSuccess?: boolean): boolean {
  const isComplete = extractSuccess ?? Object.values(fromCard).every(Boolean);
  return !isComplete;
}

/** Returns the corrected fields that the player has to confirm, one after the other. */
export const changesToConfirm = (form: PanForm, fromCard: PanForm): ConfirmedField[] => [
  ...(form.documentNumber === fromCard.documentNumber ? [] : (['PAN'] as const)),
  ...(form.dob === fromCard.dob ? [] : (['DOB'] as const)),
];

/** Returns what is wrong with the form. `reasonCode` is the server's: it may have read a minor's date of birth. */
export function panFormState(form: PanForm, fromCard: PanForm, reasonCode?: number) {
  const isReadAsMinor = reasonCode === REASON_CODE.MINOR_DOB && form.dob === fromCard.dob;
  const isNumberValid = isPanFormDataValid(form.documentNumber);
  const isMinor = isReadAsMinor || isMinorAge(parseServerDate(form.dob));
  return {
    isMinor,
    isNumberWrong: form.documentNumber !== '' && !isNumberValid,
    canSubmit: form.name.trim() !== '' && isNumberValid && form.dob !== '' && !isMinor,
  };
}
