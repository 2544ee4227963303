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

export type AddResult = Outcome | { refused: string };

export const MAX_ACCOUNTS = { bank: 10, upi: 5 };

/** By the first letters of the account's IFSC; `picture` is the name of the logo's file. */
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

const statusFields = (status: Status, message: string) => {
  const remark = status === KYC.verified ? '' : message;
  return { status, remark, message: remark };
};

const plannedOutcome = (destination: string): Outcome => {
  const plan = planOf(destination);
  return OUTCOMES[plan === 'review' || plan === 'rejected' ? plan : 'verified'];
};

/** The accounts that users want their winnings sent to. */
export class PayoutAccounts {
  private readonly banks = new Map<number, BankAccount[]>();
  private readonly upis = new Map<number, UpiAccount[]>();
  /** Accounts as they were when support decided on them, by user and number. */
  private readonly decided = new Map<string, BankAccount>();
  private readonly listeners: ((userId: number) => void)[] = [];

  /** Called with the user's id when their bank accounts have changed. */
  onChanged(listener: (userId: number) => void) {
    this.listeners.push(listener);
  }

  banksOf = (userId: number): BankAccount[] => this.banks.get(userId) ?? [];
  upisOf = (userId: number): UpiAccount[] => this.upis.get(userId) ?? [];

  /** `outcome` is the account's status for now; `instead` is the number of an account that this one corrects. */
  addBank(
    userId: number,
    details: BankDetails,
    { outcome, instead }: { outcome?: Outcome; instead?: string } = {},
  ): AddResult {
    const { name, accountNumber, ifsc } = details;
    const others = this.banksOf(userId).filter((one) => ![accountNumber, instead].includes(one.accountNumber));
    if (!name.trim()) return { refused: 'Enter the name of the account holder' };
    if (!ACCOUNT_NUMBER.test(accountNumber)) return { refused: 'Enter a valid account number' };
    if (!IFSC.test(ifsc)) return { refused: 'Enter a valid IFSC code' };
    if (others.length >= MAX_ACCOUNTS.bank) return { refused: `You can add ${MAX_ACCOUNTS.bank} bank accounts.` };
    const bankCode = ifsc.slice(0, 4);
    const bank = BANKS[bankCode];
    const isVerified = this.banksOf(userId).some(
      (one) => one.accountNumber === accountNumber && one.ifsc === ifsc && one.status === KYC.verified,
    );
    const { status, message } = isVerified ? OUTCOMES.verified : (outcome ?? this.verdictOn(userId, details));
    const bankImgUrl = bank ? `/files/settings/NB_${bank.picture}.webp` : '';
    const bankName = bank?.name ?? `${bankCode} Bank`;
    const account = { accountNumber, ifsc, name, bankName, bankImgUrl, ...statusFields(status, message) };
    this.storeBanks(userId, [...others, account]);
    return { status, message };
  }

  /** Sets the result once the bank has responded or support has reviewed the account, and returns it. */
  decideBank(userId: number, accountNumber: string, bySupport?: Outcome): Outcome {
    const accounts = this.banksOf(userId);
    const account = accounts.find((one) => one.accountNumber === accountNumber);
    // The account has been replaced by another one.
    if (!account) return plannedOutcome(accountNumber);
    if (bySupport) this.decided.set(`${userId} ${accountNumber}`, { ...account, ...bySupport });
    const { status, message } = this.verdictOn(userId, account);
    const decided = { ...account, ...statusFields(status, message) };
    this.storeBanks(
      userId,
      accounts.map((one) => (one === account ? decided : one)),
    );
    return { status, message };
  }

  /** Support's decision stands, unless the details that were wrong have changed: those need another review. */
  private verdictOn(userId: number, { name, accountNumber, ifsc }: BankDetails): Outcome {
    const decided = this.decided.get(`${userId} ${accountNumber}`);
    if (!decided) return plannedOutcome(accountNumber);
    const isSame = decided.ifsc === ifsc && (decided.name === name || decided.status === KYC.verified);
    return isSame ? decided : OUTCOMES.review;
  }

  /** Adds a verified account, for players who start with one. */
  addVerifiedBank = (userId: number) =>
    this.addBank(userId, { name: 'Asha Rao', accountNumber: '50100012347890', ifsc: 'SBIN0001234' });

  private storeBanks(userId: number, accounts: BankAccount[]) {
    this.banks.set(userId, accounts);
    for (const listener of this.listeners) listener(userId);
  }

  addUpi(userId: number, upiHandle: string, name: string): AddResult {
    const { status, message } = plannedOutcome(upiHandle);
    // Keep only the last rejected UPI ID: users cannot remove rejected ones, and the list would soon be full.
    const others = this.upisOf(userId).filter(
      (one) => one.upiHandle !== upiHandle && !(status === KYC.rejected && one.status === KYC.rejected),
    );
    if (!isUpiId(upiHandle) || planOf(upiHandle) === 'unknown') return { refused: 'This UPI ID does not exist' };
    if (others.length >= MAX_ACCOUNTS.upi) return { refused: `You can add ${MAX_ACCOUNTS.upi} UPI IDs.` };
    this.upis.set(userId, [
      ...others,
      { upiHandle, name, bankImgUrl: '', status, remark: status === KYC.verified ? '' : message },
    ]);
    return { status, message };
  }
}
