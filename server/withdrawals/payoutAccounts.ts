import { type Account, KYC } from '../accounts/accounts';
import { isUpiId } from '../payments/paymentMethods';
import { scenarioOf } from './bankScenarios';

type Status = Exclude<Account['kycStatusCode'], typeof KYC.notDone>;

export interface BankAccount {
  accountNumber: string;
  ifsc: string;
  name: string;
  bankName: string;
  bankImgUrl: string;
  status: Status;
  /** Why the account is not verified; empty if it is. `message` is the same text. */
  remark: string;
  message: string;
}

interface UpiAccount {
  upiHandle: string;
  name: string;
  bankImgUrl: string;
  status: Status;
  remark: string;
}

type BankDetails = Pick<BankAccount, 'name' | 'accountNumber' | 'ifsc'>;

export interface Outcome {
  status: Status;
  message: string;
}

/** `refused` is the reason why an account was not added. */
export type AddResult = Outcome | { refused: string };

export const MAX_ACCOUNTS = { bank: 10, upi: 5 };

/** Known banks, by the first four letters of their IFSC codes. `picture` is part of the name of the logo's file. */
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
  rejected: {
    status: KYC.rejected,
    message:
      'The name on this account is not the one on your PAN card. If your name has changed or is spelled differently, write to our support.',
  },
  verified: { status: KYC.verified, message: 'Your account has been verified.' },
} as const;

const statusFields = (status: Status, message: string) => {
  const remark = status === KYC.verified ? '' : message;
  return { status, remark, message: remark };
};

const outcomeFromBank = (destination: string): Outcome => {
  const scenario = scenarioOf(destination);
  return OUTCOMES[scenario === 'review' || scenario === 'rejected' ? scenario : 'verified'];
};

/** The bank accounts and UPI IDs to which users withdraw their winnings. */
export class PayoutAccounts {
  private readonly banks = new Map<number, BankAccount[]>();
  private readonly upis = new Map<number, UpiAccount[]>();
  /** Support's decisions, each with the account's details at that time. The key is "userId accountNumber". */
  private readonly supportDecisions = new Map<string, BankAccount>();
  private readonly listeners: ((userId: number) => void)[] = [];

  /** Adds a listener that is called with the user's id when their bank accounts have changed. */
  onChanged(listener: (userId: number) => void) {
    this.listeners.push(listener);
  }

  banksOf = (userId: number): BankAccount[] => this.banks.get(userId) ?? [];
  upisOf = (userId: number): UpiAccount[] => this.upis.get(userId) ?? [];

  /** Replaces any account with this number or `replacedNumber`. `pendingOutcome` is its status until `decideBank`. */
  addBank(
    userId: number,
    details: BankDetails,
    { pendingOutcome, replacedNumber }: { pendingOutcome?: Outcome; replacedNumber?: string } = {},
  ): AddResult {
    const { name, accountNumber, ifsc } = details;
    const others = this.banksOf(userId).filter(
      (other) => ![accountNumber, replacedNumber].includes(other.accountNumber),
    );
    if (!name.trim()) return { refused: 'Enter the name of the account holder' };
    if (!ACCOUNT_NUMBER.test(accountNumber)) return { refused: 'Enter a valid account number' };
    if (!IFSC.test(ifsc)) return { refused: 'Enter a valid IFSC code' };
    if (others.length >= MAX_ACCOUNTS.bank) return { refused: `You can add ${MAX_ACCOUNTS.bank} bank accounts.` };
    const bankCode = ifsc.slice(0, 4);
    const bank = BANKS[bankCode];
    const isAlreadyVerified = this.banksOf(userId).some(
      (existing) =>
        existing.accountNumber === accountNumber && existing.ifsc === ifsc && existing.status === KYC.verified,
    );
    const { status, message } = isAlreadyVerified
      ? OUTCOMES.verified
      : (pendingOutcome ?? this.outcomeFor(userId, details));
    const bankImgUrl = bank ? `/files/settings/NB_${bank.picture}.webp` : '';
    const bankName = bank?.name ?? `${bankCode} Bank`;
    const account = { accountNumber, ifsc, name, bankName, bankImgUrl, ...statusFields(status, message) };
    this.storeBanks(userId, [...others, account]);
    return { status, message };
  }

  /** Ends the check of a bank account: with support's decision, if there is one, otherwise with the bank's answer. */
  decideBank(userId: number, accountNumber: string, supportDecision?: Outcome): Outcome {
    const accounts = this.banksOf(userId);
    const account = accounts.find((candidate) => candidate.accountNumber === accountNumber);
    // The user has replaced the account during the check, but the app still waits for a result.
    if (!account) return outcomeFromBank(accountNumber);
    if (supportDecision) {
      this.supportDecisions.set(`${userId} ${accountNumber}`, { ...account, ...supportDecision });
    }
    const { status, message } = this.outcomeFor(userId, account);
    const decided = { ...account, ...statusFields(status, message) };
    this.storeBanks(
      userId,
      accounts.map((other) => (other === account ? decided : other)),
    );
    return { status, message };
  }

  /** Support's decision applies until the IFSC changes or, if the account was not verified, the name. */
  private outcomeFor(userId: number, { name, accountNumber, ifsc }: BankDetails): Outcome {
    const decision = this.supportDecisions.get(`${userId} ${accountNumber}`);
    if (!decision) return outcomeFromBank(accountNumber);
    const isStillValid = decision.ifsc === ifsc && (decision.name === name || decision.status === KYC.verified);
    return isStillValid ? decision : OUTCOMES.review;
  }

  /** Adds a verified account, for test players who need one. */
  addVerifiedBank = (userId: number) =>
    this.addBank(userId, { name: 'Asha Rao', accountNumber: '50100012347890', ifsc: 'SBIN0001234' });

  private storeBanks(userId: number, accounts: BankAccount[]) {
    this.banks.set(userId, accounts);
    for (const listener of this.listeners) listener(userId);
  }

  addUpi(userId: number, upiHandle: string, name: string): AddResult {
    const { status, message } = outcomeFromBank(upiHandle);
    // Keep only the last rejected UPI ID: users cannot remove rejected ones, and the list would soon be full.
    const others = this.upisOf(userId).filter(
      (other) => other.upiHandle !== upiHandle && !(status === KYC.rejected && other.status === KYC.rejected),
    );
    if (!isUpiId(upiHandle) || scenarioOf(upiHandle) === 'unknown') return { refused: 'This UPI ID does not exist' };
    if (others.length >= MAX_ACCOUNTS.upi) return { refused: `You can add ${MAX_ACCOUNTS.upi} UPI IDs.` };
    this.upis.set(userId, [
      ...others,
      { upiHandle, name, bankImgUrl: '', status, remark: status === KYC.verified ? '' : message },
    ]);
    return { status, message };
  }
}
