import { isMinorAge, parseServerDate } from '@/platform/core/identity/identityRules';
import { REASON_CODE } from '@/platform/core/identity/kycSteps';
import type { PanData } from './calls';
import type { ConfirmedField } from './events';

export const PAN_NUMBER_LENGTH = 10;

export const isPanFormDataValid = (text: string): boolean => /^[A-Za-z]{5}\d{4}[A-Za-z]$/.test(text);

export interface PanForm {
  name: string;
  documentNumber: string;
  /** YYYY-MM-DD */
  dob: string;
}

/** Returns the form as read from the card, without a date that doesn't exist. */
export const formFrom = ({ name = '', documentNumber = '', dob = '' }: PanData = {}): PanForm => ({
  name,
  documentNumber: documentNumber.toUpperCase(),
  dob: parseServerDate(dob) ? dob : '',
});

export const editedFields = (form: PanForm, read: PanForm): (keyof PanForm)[] =>
  (Object.keys(form) as (keyof PanForm)[]).filter((field) => form[field] !== read[field]);

/** Whether only part of the card was read. If the service doesn't say so, a missing field does. */
export const isPartlyRead = (read: PanForm, extractSuccess?: boolean): boolean =>
  !(extractSuccess ?? Object.values(read).every(Boolean));

/** Returns the changes that the player has to confirm, one after the other. */
export const changesToConfirm = (form: PanForm, read: PanForm): ConfirmedField[] => [
  ...(form.documentNumber === read.documentNumber ? [] : (['PAN'] as const)),
  ...(form.dob === read.dob ? [] : (['DOB'] as const)),
];

/** Returns what is wrong with each field. `reasonCode` may say that the date on the card is a minor's. */
export function panFormState(form: PanForm, read: PanForm, reasonCode?: number) {
  const isReadAsMinor = reasonCode === REASON_CODE.MINOR_DOB && form.dob === read.dob;
  const isNumberValid = isPanFormDataValid(form.documentNumber);
  const isMinor = isReadAsMinor || isMinorAge(parseServerDate(form.dob));
  return {
    isMinor,
    isNumberWrong: form.documentNumber !== '' && !isNumberValid,
    canSubmit: form.name.trim() !== '' && isNumberValid && form.dob !== '' && !isMinor,
  };
}
