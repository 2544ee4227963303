export interface Account {
  userId: number;
  mobile: string;
  displayName: string;
  /** Address of the profile picture. */
  picture: string;
}

const FIRST_USER_ID = 100_001;

export class Accounts {
  private readonly byId = new Map<number, Account>();

  find(userId: number): Account | undefined {
    return this.byId.get(userId);
  }

  findByMobile(mobile: string): Account | undefined {
    return [...this.byId.values()].find((account) => account.mobile === mobile);
  }

  create(mobile: string): Account {
    const userId = FIRST_USER_ID + this.byId.size;
    const account: Account = { userId, mobile, displayName: `Player${userId % 10_000}`, picture: '' };
    this.byId.set(userId, account);
    return account;
  }
}
