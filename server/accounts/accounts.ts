import { avatarOf } from './avatar';

/** The status of an identity check, or of a bank account or UPI ID for withdrawals. The app uses the same numbers. */
export const KYC = { notDone: 0, inReview: 2, verified: 4, rejected: 5 } as const;
export type KycStatusCode = (typeof KYC)[keyof typeof KYC];
export type MoneyFlow = 'join' | 'deposit' | 'withdraw';

export interface Account {
  userId: number;
  mobile: string;
  displayName: string;
  /** URL of the profile picture. */
  picture: string;
  firstName: string;
  lastName: string;
  email: string;
  /** True after a sign-in with the email provider. */
  isEmailVerified: boolean;
  language: string;
  /** The combined status of PAN card and bank account, kept up to date by `Identity`. */
  kycStatusCode: KycStatusCode;
  /** The group of players to which the user belongs. It decides who sees the tile with stories. */
  segment: string;
  /** Staff may not play for money. */
  isInternal: boolean;
  /** The lobby also lists the battles that simulate rare situations, see `isForTests`. */
  seesTestBattles?: boolean;
  /** The money flows that support has blocked for this user, and what would unblock them. */
  blockedFlows: MoneyFlow[];
  unblockedBy: 'support' | 'kyc' | 'paymentProof';
  /** True if a PAN card or address document shows a minor, until one of its kind is verified. Set by `Identity`. */
  isMinor: boolean;
  /** State of the verified address, "" without one. Kept up to date by `Identity`. */
  addressState: string;
  /** True after an instant check of a document number. In the Play Store edition, it replaces a verified address. */
  isInstantAddressVerified: boolean;
  /** In rupees: how much a player may spend on entry fees before their identity is verified. */
  buyInLimit: number;
  /** True for the GST wallet, false for the classic one. */
  walletSwitch: boolean;
}

const FIRST_USER_ID = 100_001;

export class Accounts {
  private readonly byId = new Map<number, Account>();
  private readonly listeners: ((account: Account) => void)[] = [];

  /** Registers a callback for every new account, for example to add a welcome gift. */
  onCreated(listener: (account: Account) => void) {
    this.listeners.push(listener);
  }

  find(userId: number): Account | undefined {
    return this.byId.get(userId);
  }

  findByMobile(mobile: string): Account | undefined {
    return [...this.byId.values()].find((account) => account.mobile === mobile);
  }

  findByVerifiedEmail(email: string): Account | undefined {
    const lowerCaseEmail = email.toLowerCase();
    return [...this.byId.values()].find(
      (account) => account.isEmailVerified && account.email.toLowerCase() === lowerCaseEmail,
    );
  }

  create(mobile: string): Account {
    const userId = FIRST_USER_ID + this.byId.size;
    const account: Account = {
      userId,
      mobile,
      displayName: `Player${userId % 10_000}`,
      picture: avatarOf(userId),
      firstName: '',
      lastName: '',
      email: '',
      isEmailVerified: false,
      language: 'english',
      kycStatusCode: KYC.notDone,
      segment: 'REGULAR',
      isInternal: false,
      blockedFlows: [],
      unblockedBy: 'support',
      isMinor: false,
      addressState: '',
      isInstantAddressVerified: false,
      buyInLimit: 100_000,
      walletSwitch: true,
    };
    this.byId.set(userId, account);
    for (const listener of this.listeners) listener(account);
    return account;
  }
}
