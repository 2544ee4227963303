import { WALLET_CHANGED } from './reasons';

/** Where a user's money lies. Only winnings can be withdrawn; `game` holds winnings that were moved back into play. */
export type Purse = 'deposit' | 'game' | 'winnings' | 'bonus' | 'instantCash' | 'discountCredit';

export interface LedgerEntry {
  id: number;
  userId: number;
  purse: Purse;
  /** In paise, so that no sum is ever rounded; negative when money leaves. */
  paise: number;
  reason: string;
  /** What it belongs to: a battle, an order, a withdrawal. */
  reference: string;
  at: number;
  /** What was posted together has the same one. */
  posting: number;
  /** False for the classic wallet, if the user had that one when the money moved. */
  walletSwitch: boolean;
}

export type NewEntry = Omit<LedgerEntry, 'id' | 'at' | 'posting' | 'walletSwitch'> & {
  /** For money that moved earlier. */
  at?: number;
};
export type Balances = Record<Purse, number>;

export const rupees = (paise: number) => paise / 100;
export const inPaise = (amount: number) => Math.round(amount * 100);

const NOTHING: Balances = { deposit: 0, game: 0, winnings: 0, bonus: 0, instantCash: 0, discountCredit: 0 };

/** The one record of money: every screen's balance is a sum over it. */
export class Ledger {
  private count = 0;
  /** By user, oldest first, with the running sums of the purses: reading them costs the same with any number of users. */
  private readonly books = new Map<number, { entries: LedgerEntry[]; sums: Balances }>();

  private readonly listeners: ((userId: number) => void)[] = [];

  constructor(
    private readonly clock: { now(): number },
    readonly walletSwitchOf: (userId: number) => boolean = () => true,
  ) {}

  /** Where the user's wallet shows it: the classic one knows no credits, the newer one no bonus. */
  shownPurse(userId: number, purse: Purse): Purse {
    if (purse !== 'bonus' && purse !== 'discountCredit') return purse;
    return this.walletSwitchOf(userId) ? 'discountCredit' : 'bonus';
  }

  /** To be called when the user's wallet has changed: what only the old one shows moves to where the new one does. */
  moveRewards(userId: number) {
    const to = this.shownPurse(userId, 'bonus');
    const from = to === 'bonus' ? 'discountCredit' : 'bonus';
    const paise = this.balances(userId)[from];
    const entry = { userId, reason: WALLET_CHANGED, reference: 'wallet' };
    if (paise > 0)
      this.write([
        { ...entry, purse: from, paise: -paise },
        { ...entry, purse: to, paise },
      ]);
  }

  /** Writes all or none: no purse may fall below zero, and every amount is a whole number of paise. */
  post(...added: NewEntry[]): boolean {
    return this.write(added.map((entry) => ({ ...entry, purse: this.shownPurse(entry.userId, entry.purse) })));
  }

  private write(added: NewEntry[]): boolean {
    if (!added.every(({ paise }) => Number.isSafeInteger(paise))) return false;
    const after = new Map<string, number>();
    for (const { userId, purse, paise } of added) {
      const key = `${userId} ${purse}`;
      after.set(key, (after.get(key) ?? this.balances(userId)[purse]) + paise);
    }
    if ([...after.values()].some((balance) => balance < 0)) return false;
    const posting = this.count + 1;
    for (const entry of added) {
      this.count += 1;
      const book = this.books.get(entry.userId) ?? { entries: [], sums: { ...NOTHING } };
      this.books.set(entry.userId, book);
      const walletSwitch = this.walletSwitchOf(entry.userId);
      book.entries.push({ at: this.clock.now(), ...entry, id: this.count, posting, walletSwitch });
      book.sums[entry.purse] += entry.paise;
    }
    for (const userId of new Set(added.map((entry) => entry.userId))) {
      for (const tell of this.listeners) tell(userId);
    }
    return true;
  }

  /** Money of this user has moved. */
  onMove(listener: (userId: number) => void) {
    this.listeners.push(listener);
  }

  /** In paise. */
  balances = (userId: number): Balances => ({ ...(this.books.get(userId)?.sums ?? NOTHING) });

  /** Newest first. */
  history(userId: number): LedgerEntry[] {
    const own = [...(this.books.get(userId)?.entries ?? [])].reverse();
    return own.sort((one, other) => other.at - one.at);
  }
}
