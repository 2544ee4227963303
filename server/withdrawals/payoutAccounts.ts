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

export type Added = Outcome | { refused: string };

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

const toldOf = (status: Status, message: string) => {
  const remark = status === KYC.verified ? '' : message;
  return { status, remark, message: remark };
};

const plannedOutcome = (destination: string): Outcome => {
  const plan = planOf(destination);
  return OUTCOMES[plan === 'review' || plan === 'rejected' ? plan : 'verified'];
};

/** Where users want their winnings sent. */
export class PayoutAccounts {
  private readonly banks = new Map<number, BankAccount[]>();
  private readonly upis = new Map<number, UpiAccount[]>();
  /** The accounts on which support has decided, as they were then, by user and number. */
  private readonly decided = new Map<string, BankAccount>();
  private readonly listeners: ((userId: number) => void)[] = [];

  /** Tells whose bank accounts have changed. */
  onChanged(listener: (userId: number) => void) {
    this.listeners.push(listener);
  }

  banksOf = (userId: number): BankAccount[] => this.banks.get(userId) ?? [];
  upisOf = (userId: number): UpiAccount[] => this.upis.get(userId) ?? [];

  /** `outcome` is what comes of it for now; `instead` is the number of an account that this one corrects. */
  addBank(
    userId: number,
    details: BankDetails,
    { outcome, instead }: { outcome?: Outcome; instead?: string } = {},
  ): Added {
    const { name, accountNumber, ifsc } = details;
    const others = this.banksOf(userId).filter((known) => ![accountNumber, instead].includes(known.accountNumber));
    if (!name.trim()) return { refused: 'Enter the name of the account holder' };
    if (!ACCOUNT_NUMBER.test(accountNumber)) return { refused: 'Enter a valid account number' };
    if (!IFSC.test(ifsc)) return { refused: 'Enter a valid IFSC code' };
    if (others.length >= MOST_ACCOUNTS.bank) return { refused: `You can add ${MOST_ACCOUNTS.bank} bank accounts.` };
    const bankCode = ifsc.slice(0, 4);
    const bank = BANKS[bankCode];
    const isVerified = this.banksOf(userId).some(
      (known) => known.accountNumber === accountNumber && known.ifsc === ifsc && known.status === KYC.verified,
    );
    const { status, message } = isVerified ? OUTCOMES.verified : (outcome ?? this.verdictOn(userId, details));
    const bankImgUrl = bank ? `/files/settings/NB_${bank.picture}.webp` : '';
    const bankName = bank?.name ?? `${bankCode} Bank`;
    const account = { accountNumber, ifsc, name, bankName, bankImgUrl, ...toldOf(status, message) };
    this.keepBanks(userId, [...others, account]);
    return { status, message };
  }

  /** Once the bank has answered, or support has looked at it. Answers what has come of it. */
  decideBank(userId: number, accountNumber: string, bySupport?: Outcome): Outcome {
    const accounts = this.banksOf(userId);
    const account = accounts.find((known) => known.accountNumber === accountNumber);
    // Another has taken its place.
    if (!account) return plannedOutcome(accountNumber);
    if (bySupport) this.decided.set(`${userId} ${accountNumber}`, { ...account, ...bySupport });
    const { status, message } = this.verdictOn(userId, account);
    const decided = { ...account, ...toldOf(status, message) };
    this.keepBanks(
      userId,
      accounts.map((known) => (known === account ? decided : known)),
    );
    return { status, message };
  }

  /** What support has decided stands, unless what was wrong may have been corrected: then it has to look once more. */
  private verdictOn(userId: number, { name, accountNumber, ifsc }: BankDetails): Outcome {
    const decided = this.decided.get(`${userId} ${accountNumber}`);
    if (!decided) return plannedOutcome(accountNumber);
    const isSame = decided.ifsc === ifsc && (decided.name === name || decided.status === KYC.verified);
    return isSame ? decided : OUTCOMES.review;
  }

  /** A verified one, for whoever begins with it. */
  giveBank = (userId: number) =>
    this.addBank(userId, { name: 'Asha Rao', accountNumber: '50100012347890', ifsc: 'SBIN0001234' });

  private keepBanks(userId: number, accounts: BankAccount[]) {
    this.banks.set(userId, accounts);
    for (const tell of this.listeners) tell(userId);
  }

  addUpi(userId: number, upiHandle: string, name: string): Added {
    const { status, message } = plannedOutcome(upiHandle);
    // Of the rejected ones only the last is listed: nobody could remove the others, and soon the list would be full.
    const others = this.upisOf(userId).filter(
      (known) => known.upiHandle !== upiHandle && !(status === KYC.rejected && known.status === KYC.rejected),
    );
    if (!isUpiId(upiHandle) || planOf(upiHandle) === 'unknown') return { refused: 'This UPI ID does not exist' };
    if (others.length >= MOST_ACCOUNTS.upi) return { refused: `You can add ${MOST_ACCOUNTS.upi} UPI IDs.` };
    this.upis.set(userId, [
      ...others,
      { upiHandle, name, bankImgUrl: '', status, remark: status === KYC.verified ? '' : message },
    ]);
    return { status, message };
  }
}
