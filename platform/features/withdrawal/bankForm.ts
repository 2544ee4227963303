import { IFSC_LENGTH, isIfscValid } from '@/platform/core/identity/identityRules';

/** A bank account as typed in. The checks below need no request. */

export interface BankForm {
  name: string;
  accountNumber: string;
  /** The account number again, to catch typing errors. */
  again: string;
  ifsc: string;
}

const ACCOUNT_NUMBER = /^[a-zA-Z0-9]{9,18}$/;

export const isBankFormDataFilled = (form: BankForm): boolean => Object.values(form).every((text) => text !== '');

/** Returns "" if there is no error. */
export function getAccountError({ accountNumber, again }: BankForm): string {
  if (accountNumber !== again) return 'Bank Account Number doesn’t match';
  return ACCOUNT_NUMBER.test(accountNumber) ? '' : 'Invalid Bank Account Number';
}

export function getIFSCError({ ifsc }: BankForm): string {
  if (ifsc.length === IFSC_LENGTH && ifsc !== ifsc.toUpperCase()) return 'Capital letters only';
  return isIfscValid(ifsc) ? '' : 'Invalid IFSC';
}
