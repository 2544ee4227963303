import { WALLET_CHANGED } from './reasons';

/** The balances of a wallet. Only winnings can be withdrawn; `game` holds winnings that were moved back into play. */
export type BalanceType = 'deposit' | 'game' | 'winnings' | 'bonus' | 'instantCash' | 'discountCredit';

export interface LedgerEntry {
  id: number;
  userId: number;
  balanceType: BalanceType;
  /** In whole paise, so that sums are exact; negative when money leaves the balance. */
  paise: number;
  reason: string;
  /** What the entry belongs to, such as a battle, an order or a withdrawal. */
  reference: string;
  at: number;
  /** A number shared by all entries that were posted together. */
  posting: number;
  /** Whether the user had the GST wallet when the money moved, not the classic one. */
  walletSwitch: boolean;
}

export type NewEntry = Omit<LedgerEntry, 'id' | 'at' | 'posting' | 'walletSwitch'> & {
  /** For entries in the past. */
  at?: number;
};
export type Balances = Record<BalanceType, number>;

export const rupees = (paise: number) => paise / 100;
export const inPaise = (amount: number) => Math.round(amount * 100);
/** Returns an amount in paise as a text such as "₹1,250". */
export const formatAmount = (paise: number) => `₹${rupees(paise).toLocaleString('en-IN')}`;

const ZERO_BALANCES: Balances = { deposit: 0, game: 0, winnings: 0, bonus: 0, instantCash: 0, discountCredit: 0 };

/** The single record of all players' money. Every balance that a screen shows is a sum of its entries. */
export class Ledger {
  private entryCount = 0;
  /** By user, in the order of posting, with running totals, so that reading a balance does not add up all entries. */
  private readonly books = new Map<number, { entries: LedgerEntry[]; sums: Balances }>();

  private readonly listeners: ((userId: number) => void)[] = [];

  constructor(
    private readonly clock: { now(): number },
    readonly walletSwitchOf: (userId: number) => boolean = () => true,
  ) {}

  /** Rewards are credits in the GST wallet, a bonus in the classic one. For either, returns the one this user has. */
  shownBalanceType(userId: number, balanceType: BalanceType): BalanceType {
    if (balanceType !== 'bonus' && balanceType !== 'discountCredit') return balanceType;
    return this.walletSwitchOf(userId) ? 'discountCredit' : 'bonus';
  }

  /** Moves the user's rewards to the balance that their wallet shows. Call this when the user got the other wallet. */
  moveRewards(userId: number) {
    const to = this.shownBalanceType(userId, 'bonus');
    const from = to === 'bonus' ? 'discountCredit' : 'bonus';
    const paise = this.balances(userId)[from];
    const entry = { userId, reason: WALLET_CHANGED, reference: 'wallet' };
    if (paise > 0)
      this.write([
        { ...entry, balanceType: from, paise: -paise },
        { ...entry, balanceType: to, paise },
      ]);
  }

  /** Writes all entries or none: no balance may drop below zero, and every amount is a whole number of paise. */
  post(...added: NewEntry[]): boolean {
    return this.write(
      added.map((entry) => ({ ...entry, balanceType: this.shownBalanceType(entry.userId, entry.balanceType) })),
    );
  }

  private write(added: NewEntry[]): boolean {
    if (!added.every(({ paise }) => Number.isSafeInteger(paise))) return false;
    const after = new Map<string, number>();
    for (const { userId, balanceType, paise } of added) {
      const key = `${userId} ${balanceType}`;
      after.set(key, (after.get(key) ?? this.balances(userId)[balanceType]) + paise);
    }
    if ([...after.values()].some((balance) => balance < 0)) return false;
    const posting = this.entryCount + 1;
    for (const entry of added) {
      this.entryCount += 1;
      const book = this.books.get(entry.userId) ?? { entries: [], sums: { ...ZERO_BALANCES } };
      this.books.set(entry.userId, book);
      const walletSwitch = this.walletSwitchOf(entry.userId);
      book.entries.push({ at: this.clock.now(), ...entry, id: this.entryCount, posting, walletSwitch });
      book.sums[entry.balanceType] += entry.paise;
    }
    for (const userId of new Set(added.map((entry) => entry.userId))) {
      for (const listener of this.listeners) listener(userId);
    }
    return true;
  }

  /** Registers a listener that is called whenever a user's money has moved. */
  onMove(listener: (userId: number) => void) {
    this.listeners.push(listener);
  }

  /** Returns the user's balances in paise. */
  balances = (userId: number): Balances => ({ ...(this.books.get(userId)?.sums ?? ZERO_BALANCES) });

  /** Returns the user's entries, newest first. */
  history(userId: number): LedgerEntry[] {
    const entries = [...(this.books.get(userId)?.entries ?? [])].reverse();
    return entries.sort((one, other) => other.at - one.at);
  }
}
