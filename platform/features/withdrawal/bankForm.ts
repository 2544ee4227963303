import { IFSC_LENGTH, isIfscValid } from '@/platform/core/identity/identityRules';

/** The form for a new bank account, and the checks that the app makes before it sends the form to the server. */

export interface BankForm {
  name: string;
  accountNumber: string;
  /** The account number is typed twice, to catch typing errors. */
  repeatedNumber: string;
  ifsc: string;
}

const ACCOUNT_NUMBER = /^[a-zA-Z0-9]{9,18}$/;

export const isBankFormDataFilled = (form: BankForm): boolean => Object.values(form).every((text) => text !== '');

/** Returns what is wrong with the account number, or "". */
export function getAccountError({ accountNumber, repeatedNumber }: BankForm): string {
  if (accountNumber !== repeatedNumber) return 'Bank Account Number doesn’t match';
  return ACCOUNT_NUMBER.test(accountNumber) ? '' : 'Invalid Bank Account Number';
}

/** Returns what is wrong with the code of the bank's branch, or "". */
export function getIFSCError({ ifsc }: BankForm): string {
  if (ifsc.length === IFSC_LENGTH && ifsc !== ifsc.toUpperCase()) return 'Capital letters only';
  return isIfscValid(ifsc) ? '' : 'Invalid IFSC';
}
