import { dateFrom, isMinorAge } from '@/platform/core/identity/identityRules';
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

/** What was read; a date that does not exist was not. */
export const formFrom = ({ name = '', documentNumber = '', dob = '' }: PanData = {}): PanForm => ({
  name,
  documentNumber: documentNumber.toUpperCase(),
  dob: dateFrom(dob) ? dob : '',
});

export const editedFields = (form: PanForm, read: PanForm): (keyof PanForm)[] =>
  (Object.keys(form) as (keyof PanForm)[]).filter((field) => form[field] !== read[field]);

/** The service says so itself; where it leaves that out, a gap does. */
export const isReadInPart = (read: PanForm, extractSuccess?: boolean): boolean =>
  !(extractSuccess ?? Object.values(read).every(Boolean));

/** What the player is asked about once more, one after the other. */
export const toConfirm = (form: PanForm, read: PanForm): ConfirmedField[] => [
  ...(form.documentNumber === read.documentNumber ? [] : (['PAN'] as const)),
  ...(form.dob === read.dob ? [] : (['DOB'] as const)),
];

/** What is wrong with each field; the card's own reading may say that its holder is too young. */
export function panFormState(form: PanForm, read: PanForm, reasonCode?: number) {
  const isReadAsMinor = reasonCode === REASON_CODE.MINOR_DOB && form.dob === read.dob;
  const isNumberValid = isPanFormDataValid(form.documentNumber);
  const isMinor = isReadAsMinor || isMinorAge(dateFrom(form.dob));
  return {
    isMinor,
    isNumberWrong: form.documentNumber !== '' && !isNumberValid,
    canSubmit: form.name.trim() !== '' && isNumberValid && form.dob !== '' && !isMinor,
  };
}
