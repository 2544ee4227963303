import { type Account, KYC } from '../accounts/accounts';
import { isUpiId } from '../payments/paymentMethods';
import { planOf } from './testPlans';

type Status = Exclude<Account['kycStatusCode'], typeof KYC.notDone>;

export interface BankAccount {
  accountNumber: string;
  ifsc: string;
  name: string;
  bankName: string;
  bankImgUrl: string;
  status: Status;
  remark: string;
  message: string;
}

export interface UpiAccount {
  upiHandle: string;
  name: string;
  bankImgUrl: string;
  status: Status;
  remark: string;
}

export type Added = { status: Status; message: string } | { refused: string };

export const MOST_ACCOUNTS = { bank: 10, upi: 5 };

/** By the beginning of their accounts' IFSC; `picture` is the name that their logo's file has. */
const BANKS: Record<string, { name: string; picture: string }> = {
  SBIN: { name: 'State Bank of India', picture: 'SBI' },
  ICIC: { name: 'ICICI Bank', picture: 'ICICI' },
  KKBK: { name: 'Kotak Bank', picture: 'KOTAK' },
  CNRB: { name: 'Canara Bank', picture: 'CANR' },
  UTIB: { name: 'Axis Bank', picture: 'AXIS' },
  PYTM: { name: 'Paytm Payment Bank', picture: 'PAYTM' },
};
const IFSC = /^[A-Z]{4}0[A-Z0-9]{6}$/;
const ACCOUNT_NUMBER = /^[A-Za-z0-9]{6,20}$/;

const OUTCOMES = {
  review: { status: KYC.inReview, message: 'Your account is being reviewed. This may take up to 24 hours.' },
  rejected: { status: KYC.rejected, message: 'The name on this account is not the one on your PAN card.' },
  verified: { status: KYC.verified, message: 'Your account has been verified.' },
} as const;

const outcomeOf = (destination: string) => {
  const plan = planOf(destination);
  return OUTCOMES[plan === 'review' || plan === 'rejected' ? plan : 'verified'];
};

/** Where users want their winnings sent. */
export class PayoutAccounts {
  private readonly banks = new Map<number, BankAccount[]>();
  private readonly upis = new Map<number, UpiAccount[]>();

  banksOf = (userId: number): BankAccount[] => this.banks.get(userId) ?? [];
  upisOf = (userId: number): UpiAccount[] => this.upis.get(userId) ?? [];

  addBank(userId: number, { name, accountNumber, ifsc }: Pick<BankAccount, 'name' | 'accountNumber' | 'ifsc'>): Added {
    const others = this.banksOf(userId).filter((known) => known.accountNumber !== accountNumber);
    if (!name.trim()) return { refused: 'Enter the name of the account holder' };
    if (!ACCOUNT_NUMBER.test(accountNumber)) return { refused: 'Enter a valid account number' };
    if (!IFSC.test(ifsc)) return { refused: 'Enter a valid IFSC code' };
    if (others.length >= MOST_ACCOUNTS.bank) return { refused: `You can add ${MOST_ACCOUNTS.bank} bank accounts.` };
    const bankCode = ifsc.slice(0, 4);
    const bank = BANKS[bankCode];
    const { status, message } = outcomeOf(accountNumber);
    const remark = status === KYC.verified ? '' : message;
    const bankImgUrl = bank ? `/files/settings/NB_${bank.picture}.webp` : '';
    const bankName = bank?.name ?? `${bankCode} Bank`;
    this.banks.set(userId, [
      ...others,
      { accountNumber, ifsc, name, bankName, bankImgUrl, status, remark, message: remark },
    ]);
    return { status, message };
  }

  addUpi(userId: number, upiHandle: string, name: string): Added {
    const others = this.upisOf(userId).filter((known) => known.upiHandle !== upiHandle);
    if (!isUpiId(upiHandle) || planOf(upiHandle) === 'unknown') return { refused: 'This UPI ID does not exist' };
    if (others.length >= MOST_ACCOUNTS.upi) return { refused: `You can add ${MOST_ACCOUNTS.upi} UPI IDs.` };
    const { status, message } = outcomeOf(upiHandle);
    this.upis.set(userId, [
      ...others,
      { upiHandle, name, bankImgUrl: '', status, remark: status === KYC.verified ? '' : message },
    ]);
    return { status, message };
  }
}
