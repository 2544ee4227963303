import type { KYC, KycStatusCode } from '../accounts/accounts';
import { dayOf } from '../indianTime';

/** The app's numbers for the types of documents. */
export const DOCUMENT = { pan: 1, bank: 2, aadhaar: 4, voterId: 5 } as const;
type AddressDocumentType = typeof DOCUMENT.aadhaar | typeof DOCUMENT.voterId;

/** The app's numbers for the reasons why an address document was rejected. */
export const ADDRESS_REASON = {
  usedByAnotherAccount: 115,
  bannedStateOnVoterId: 452,
  notTheChosenState: 454,
  minor: 475,
  bannedState: 476,
  otherName: 477,
  wrongNumber: 512,
} as const;

/** The name on all simulated documents. */
export const HOLDER_NAME = 'Asha Rao';

export interface DocumentVerdict {
  status: Exclude<KycStatusCode, typeof KYC.notDone>;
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
}

const ADULT_YEARS = 18;

/** Parses a date. Returns undefined if that day does not exist. */
function parseDate(text: string): Date | undefined {
  const day = new Date(`${text}T00:00:00Z`);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(day.getTime()) && day.toISOString().startsWith(text)
    ? day
    : undefined;
}

/** Whether a person born on `dob` (YYYY-MM-DD) is an adult. Returns false for a date that does not exist. */
export function isAdult(dob: string, now: number): boolean {
  const birthday = parseDate(dob);
  if (!birthday) return false;
  birthday.setUTCFullYear(birthday.getUTCFullYear() + ADULT_YEARS);
  return birthday.getTime() <= Date.parse(dayOf(now));
}
