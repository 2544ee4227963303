import { avatarOf } from './avatar';

/** How the proof of a user's identity stands, or that of an account for withdrawals. */
export const KYC = { notDone: 0, inReview: 2, verified: 4, rejected: 5 } as const;
export type KycStatusCode = (typeof KYC)[keyof typeof KYC];
export type MoneyFlow = 'join' | 'deposit' | 'withdraw';

export interface Account {
  userId: number;
  mobile: string;
  displayName: string;
  /** Address of the profile picture. */
  picture: string;
  firstName: string;
  lastName: string;
  email: string;
  /** Proved by a sign-in with the mail's provider. */
  isEmailVerified: boolean;
  language: string;
  /** PAN card and bank account together, as `Identity` has them. */
  kycStatusCode: KycStatusCode;
  /** The group of players by which offers are chosen. */
  segment: string;
  /** Staff may not play for money. */
  isInternal: boolean;
  /** What support has stopped for this user, and what would lift it. */
  blockedFlows: MoneyFlow[];
  unblockedBy: 'support' | 'kyc' | 'paymentProof';
  /** Of the proved address; "" without one. `Identity` keeps it. */
  addressState: string;
  /** A number that was checked at once, which is less than a proved address. */
  isInstantAddressVerified: boolean;
  /** In rupees: what may be paid for games before the identity is proved. */
  buyInLimit: number;
  /** False shows the classic wallet, which knows no discount credits. */
  walletSwitch: boolean;
}

const FIRST_USER_ID = 100_001;

export class Accounts {
  private readonly byId = new Map<number, Account>();
  private readonly greeters: ((account: Account) => void)[] = [];

  /** What a feature gives to every new account. */
  onCreated(greeter: (account: Account) => void) {
    this.greeters.push(greeter);
  }

  find(userId: number): Account | undefined {
    return this.byId.get(userId);
  }

  findByMobile(mobile: string): Account | undefined {
    return [...this.byId.values()].find((account) => account.mobile === mobile);
  }

  findByProvedMail(email: string): Account | undefined {
    const wanted = email.toLowerCase();
    return [...this.byId.values()].find((account) => account.isEmailVerified && account.email.toLowerCase() === wanted);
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
      addressState: '',
      isInstantAddressVerified: false,
      buyInLimit: 100_000,
      walletSwitch: true,
    };
    this.byId.set(userId, account);
    for (const greet of this.greeters) greet(account);
    return account;
  }
}
