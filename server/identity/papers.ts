import type { KycStatusCode } from '../accounts/accounts';
import { dayOf } from '../indianTime';

/** As the app knows them. */
export const DOCUMENT = { pan: 1, bank: 2, aadhaar: 4, voterId: 5 } as const;
type AddressDocumentType = typeof DOCUMENT.aadhaar | typeof DOCUMENT.voterId;

export interface PaperVerdict {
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

export type Pan = PanDetails & PaperVerdict;

export interface AddressPaper extends PaperVerdict {
  documentType: AddressDocumentType;
  name: string;
  /** DD/MM/YYYY; "" where the paper has none. */
  dob: string;
  /** Of an Aadhaar only the last four digits. */
  documentNumber: string;
  state: string;
  displayMessage?: string;
}

const ADULT_YEARS = 18;

/** The day as a date, undefined when there is no such day. */
function dayFrom(text: string): Date | undefined {
  const day = new Date(`${text}T00:00:00Z`);
  return /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(day.getTime()) && day.toISOString().startsWith(text)
    ? day
    : undefined;
}

/** `dob` is YYYY-MM-DD; a day that does not exist makes nobody an adult. */
export function isAdult(dob: string, now: number): boolean {
  const birthday = dayFrom(dob);
  if (!birthday) return false;
  birthday.setUTCFullYear(birthday.getUTCFullYear() + ADULT_YEARS);
  return birthday.getTime() <= Date.parse(dayOf(now));
}
