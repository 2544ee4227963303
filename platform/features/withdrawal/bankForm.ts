import { IFSC_LENGTH, isIfscValid } from '@/platform/core/identity/identityRules';

/** What can be told of a bank account before the bank is asked. */

export interface BankForm {
  name: string;
  accountNumber: string;
  /** The number once more, against mistyping. */
  again: string;
  ifsc: string;
}

const ACCOUNT_NUMBER = /^[a-zA-Z0-9]{9,18}$/;

export const isBankFormDataFilled = (form: BankForm): boolean => Object.values(form).every((text) => text !== '');

/** "" while nothing is wrong. */
export function getAccountError({ accountNumber, again }: BankForm): string {
  if (accountNumber !== again) return 'Bank Account Number doesn’t match';
  return ACCOUNT_NUMBER.test(accountNumber) ? '' : 'Invalid Bank Account Number';
}

export function getIFSCError({ ifsc }: BankForm): string {
  if (ifsc.length === IFSC_LENGTH && ifsc !== ifsc.toUpperCase()) return 'Capital letters only';
  return isIfscValid(ifsc) ? '' : 'Invalid IFSC';
}
