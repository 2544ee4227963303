import { textsOf } from '@/platform/i18n/languagesJson';
import { DOB_MASK, DOCUMENT_DATA, DOCUMENT_TYPE, type InstantDocument } from './documents';

const text = textsOf('instantAddressVerification');

const ADULT_YEARS = 18;

/** What the player has typed for one document of the instant address check. */
export interface Entry {
  type: InstantDocument;
  number: string;
  /** DD/MM/YYYY */
  dob: string;
  hasConsented: boolean;
}

export const validateAadhar = (number: string): boolean => /^[\d ]+$/.test(number);
export const validateDrivingLicense = (number: string): boolean => /^[a-zA-Z\d]+$/.test(number);

/** Returns the error to show for the number typed so far, or "" if its characters are allowed. */
export function numberProblem(type: InstantDocument, number: string): string {
  const isAllowed = {
    [DOCUMENT_TYPE.AADHAR]: validateAadhar,
    [DOCUMENT_TYPE.VOTER_ID]: () => true,
    [DOCUMENT_TYPE.DRIVING_LICENSE]: validateDrivingLicense,
  }[type];
  return number === '' || isAllowed(number) ? '' : text('alphanumericMessage');
}

/** Returns the error to show for a date of birth, or "" if it is valid or still incomplete. */
export function dobProblem(dob: string, today = new Date()): string {
  if (dob.length !== DOB_MASK.length) return '';
  const [day = 0, month = 0, year = 0] = dob.split('/').map(Number);
  // `Date` moves impossible dates, such as 30/02, to the next month, and takes the year 0095 for 1995.
  const birthday = new Date(year, month - 1, day);
  const exists = year > 999 && birthday.getMonth() === month - 1 && birthday.getDate() === day;
  if (!exists) return text('validDob');
  return new Date(year + ADULT_YEARS, month - 1, day) <= today ? '' : text('minorText');
}

/** Whether the entry can be sent. Only a driving licence needs a date of birth. */
export function isComplete({ type, number, dob, hasConsented }: Entry): boolean {
  if (!hasConsented || number.trim() === '' || numberProblem(type, number) !== '') return false;
  if (type === DOCUMENT_TYPE.AADHAR) return number.length === DOCUMENT_DATA[type].mask?.length;
  return type === DOCUMENT_TYPE.VOTER_ID || (dob.length === DOB_MASK.length && dobProblem(dob) === '');
}

/** Converts the entry to the server's format. */
export const checkRequest = ({ type, number, dob }: Entry) => ({
  documentType: type,
  consent: true,
  documentNumber: type === DOCUMENT_TYPE.AADHAR ? number.replaceAll(' ', '') : number,
  dob: type === DOCUMENT_TYPE.DRIVING_LICENSE ? dob.split('/').reverse().join('-') : '',
});
