import { VERIFICATION_STATUS } from './addressStatus';

/** The steps that verify a player's identity, by the servers' ids. 0 is a placeholder while the steps load. */
export const KYC_METHOD_MAPPING = { LOADER: 0, PAN: 1, BANK: 2, ADDRESS_AADHAR: 4, ADDRESS_VOTER: 5 } as const;

export const KYC_METHOD_NAMES: Record<number, string> = {
  1: 'PAN',
  2: 'bank account',
  4: 'address document',
  5: 'address document',
};

/** The states of a step. LOCKED exists only in the app: the step before it is not verified yet. */
export const KYC_METHOD_STATUS = { ...VERIFICATION_STATUS, LOCKED: 100 } as const;

export const isAddressStep = (documentType?: number): boolean =>
  documentType === KYC_METHOD_MAPPING.ADDRESS_AADHAR || documentType === KYC_METHOD_MAPPING.ADDRESS_VOTER;

/** The servers' codes for an uploaded PAN card that belongs to a minor or a company. */
export const REASON_CODE = { MINOR_DOB: 4407, BUSINESS_PAN: 4408 } as const;

/** The servers' codes for a rejected PAN card, by the field that caused it. */
export const PAN_ERROR_CODE: Record<'DOB' | 'NUMBER', readonly number[]> = { DOB: [202, 205], NUMBER: [204, 115] };

/** Three texts in one line. `color` and `isRegular`, the font's weight, apply only to the second one. */
interface Heading {
  text1: string;
  text2?: string;
  text3?: string;
  color?: string;
  isRegular?: boolean;
}

const IN_REVIEW = { text2: 'in progress.', color: '#EFAB1C' };
const FAILED = { text2: 'failed', text3: '. Please try again.', color: '#FF6F5B' };
const TO_PLAY = { text2: 'to enjoy unrestricted gameplay.', color: 'rgba(255, 255, 255, 0.5)', isRegular: true };

/** The heading of the KYC page, by the servers' code. */
export const KYC_HEADING_CODES: Record<number, Heading> = {
  10001: { text1: 'Complete your KYC ', ...TO_PLAY },
  10002: { text1: 'PAN verification ', ...IN_REVIEW },
  10003: { text1: 'Your PAN verification has ', ...FAILED },
  10004: { text1: 'One more step ', ...TO_PLAY },
  10005: { text1: 'Bank Account verification is ', ...IN_REVIEW },
  10006: { text1: 'Bank Account verification ', ...FAILED },
  10007: { text1: 'You are now a verified user.' },
  10008: { text1: 'Address Verification ', ...IN_REVIEW },
  10009: { text1: 'Address Verification ', ...FAILED },
  10010: { text1: 'Address Verification ', ...FAILED, text3: '. Upload PAN to verify address again.' },
};
