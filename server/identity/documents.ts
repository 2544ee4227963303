import type { KycStatusCode } from '../accounts/accounts';
import { dayOf } from '../indianTime';

/** The numbers the app uses for the document types. */
export const DOCUMENT = { pan: 1, bank: 2, aadhaar: 4, voterId: 5 } as const;
type AddressDocumentType = typeof DOCUMENT.aadhaar | typeof DOCUMENT.voterId;

export interface DocumentVerdict {
  status: Exclude<KycStatusCode, 0>;
  reasonCode?: number;
  remark?: string;
}

export interface PanDetails {
  name: string;
  /** YYYY-MM-DD */
  dob: string;
  documentNumber: string;
}

export type Pan = PanDetails & DocumentVerdict;

export interface AddressDocument extends DocumentVerdict {
  documentType: AddressDocumentType;
  name: string;
  /** DD/MM/YYYY, or "" if the document has no date of birth. */
  dob: string;
  /** For an Aadhaar card, only the last four digits. */
  documentNumber: string;
  state: string;
  displayMessage?: string;
}

const ADULT_YEARS = 18;

/** Parses a date. Returns undefined if that day does not exist. */
function parseDate(text: string): Date | undefined {
  const day = new Date(`${text}T00:00:00Z`);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(day.getTime()) && day.toISOString().startsWith(text)
    ? day
    : undefined;
}

/** `dob` is YYYY-MM-DD. A date that does not exist never counts as adult. */
export function isAdult(dob: string, now: number): boolean {
  const birthday = parseDate(dob);
  if (!birthday) return false;
  birthday.setUTCFullYear(birthday.getUTCFullYear() + ADULT_YEARS);
  return birthday.getTime() <= Date.parse(dayOf(now));
}
