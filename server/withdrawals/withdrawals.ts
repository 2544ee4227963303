import { type Accounts, KYC } from '../accounts/accounts';
import type { Clock } from '../clock';
import { dayOf, financialYearOf } from '../indianTime';
import type { Ledger, LedgerEntry } from '../ledger/ledger';
import {
  CASH_ADDED,
  DISCOUNT_CREDITS,
  REINVESTED,
  WITHDRAWAL,
  WITHDRAWAL_RETURNED,
  YEAR_END_TDS,
} from '../ledger/reasons';
import type { Places } from '../location/places';
import { type Deduction, type TaxYear, taxFree } from '../tax/tds';
import type { PayoutAccounts } from './payoutAccounts';
import { bankPart, OFFERS, type Quote, splitByOffer, splitWithTds } from './quotes';
import { planOf } from './testPlans';
import { LIMITS } from './withdrawalLimits';
import { type Destination, kycLimitRefusal, type Refusal, withdrawalRefusal } from './withdrawalRefusal';

/** The app's numbers for these states. Only the user can cancel. */
export const STATUS = { new: 1, atBank: 2, failed: 3, cancelled: 7, done: 8 } as const;
type WithdrawalStatus = (typeof STATUS)[keyof typeof STATUS];

export interface Withdrawal {
  transactionId: number;
  quote: Quote;
  destination: Destination;
  statusId: WithdrawalStatus;
  createdAt: number;
  updatedAt: number;
  /** False if the user had the classic wallet at that time. */
  walletSwitch: boolean;
  utr?: string;
}

const TO_BANK_MS = 10_000;
const DONE_MS = 15_000;
const FIRST_WITHDRAWAL = 800_001;
const FIRST_QUOTE = 300_001;
const FINAL_STATUSES: WithdrawalStatus[] = [STATUS.failed, STATUS.cancelled, STATUS.done];

interface Dependencies {
  clock: Clock;
  ledger: Ledger;
  accounts: Accounts;
  places: Places;
  payouts: PayoutAccounts;
}

const isReturned = ({ statusId }: Withdrawal) => statusId === STATUS.failed || statusId === STATUS.cancelled;

/** Winnings on their way to the users' own accounts. */
export class Withdrawals {
  private readonly quotes = new Map<number, Quote>();
  private readonly list: Withdrawal[] = [];

  constructor(private readonly world: Dependencies) {}

  /** Newest first. */
  of = (userId: number): Withdrawal[] => this.list.filter(({ quote }) => quote.userId === userId).reverse();
  find = (userId: number, transactionId: number) =>
    this.of(userId).find((withdrawal) => withdrawal.transactionId === transactionId);
  findQuote = (userId: number, id: number): Quote | undefined => {
    const quote = this.quotes.get(id);
    return quote?.userId === userId ? quote : undefined;
  };

  /** Returns a quote for a withdrawal with TDS. */
  quote(userId: number, requested: number): Quote {
    return this.storeQuote(userId, splitWithTds(requested, this.taxYearOf(userId)));
  }

  /** Returns quotes for a withdrawal without TDS; none if too little would reach the bank. */
  offers(userId: number, requested: number): Quote[] {
    const year = this.taxYearOf(userId);
    const splits = OFFERS.map((offer) => splitByOffer(requested, year, offer));
    return splits.filter((split) => bankPart(split) >= LIMITS.min).map((split) => this.storeQuote(userId, split));
  }

  /** Creates a withdrawal. Only the quote's figures count; sending the same quote again returns the same withdrawal. */
  create(userId: number, quote: Quote, destination: Destination): Withdrawal | Refusal {
    const existing = this.of(userId).find((withdrawal) => withdrawal.quote.id === quote.id);
    if (existing) return existing;
    const refusal = this.refusalOf(userId, quote, destination);
    if (refusal) return refusal;
    const { clock, ledger } = this.world;
    const transactionId = FIRST_WITHDRAWAL + this.list.length;
    const reference = String(transactionId);
    const moved = [
      { userId, balanceType: 'winnings', paise: -bankPart(quote), reason: WITHDRAWAL, reference },
      { userId, balanceType: 'winnings', paise: -quote.toGame, reason: REINVESTED, reference },
      { userId, balanceType: 'game', paise: quote.toGame, reason: REINVESTED, reference },
      { userId, balanceType: 'discountCredit', paise: quote.credits, reason: DISCOUNT_CREDITS, reference },
    ] as const;
    if (!ledger.post(...moved.filter(({ paise }) => paise !== 0)))
      return { errorMessage: 'Your winnings do not cover this amount.' };
    const now = clock.now();
    const common = { createdAt: now, updatedAt: now, walletSwitch: ledger.walletSwitchOf(userId) };
    const withdrawal: Withdrawal = { transactionId, quote, destination, statusId: STATUS.new, ...common };
    this.list.push(withdrawal);
    this.sendToBank(withdrawal);
    return withdrawal;
  }

  /** Possible until the bank has it. Returns true if it is already cancelled, so that the call can be repeated. */
  cancel(userId: number, transactionId: number): boolean {
    const withdrawal = this.find(userId, transactionId);
    if (withdrawal?.statusId === STATUS.cancelled) return true;
    if (withdrawal?.statusId !== STATUS.new) return false;
    this.settle(withdrawal, STATUS.cancelled);
    return true;
  }

  /** Sets the status, unless it is final. Refunds a failed or cancelled one, minus the tax of a closed tax year. */
  settle(withdrawal: Withdrawal, statusId: WithdrawalStatus) {
    if (FINAL_STATUSES.includes(withdrawal.statusId)) return;
    const { clock, ledger } = this.world;
    Object.assign(withdrawal, { statusId, updatedAt: clock.now() });
    if (statusId === STATUS.done) withdrawal.utr = `4${String(withdrawal.createdAt).slice(-11)}`;
    if (!isReturned(withdrawal)) return;
    const { quote, transactionId } = withdrawal;
    const paise = bankPart(quote) - (this.isYearOver(withdrawal) ? quote.tds : 0);
    ledger.post({
      userId: quote.userId,
      balanceType: 'winnings',
      paise,
      reason: WITHDRAWAL_RETURNED,
      reference: String(transactionId),
    });
  }

  /** Whether the tax year has ended, so that a refused withdrawal is returned without its tax. Fixed once returned. */
  isYearOver = (withdrawal: Withdrawal) => {
    const end = isReturned(withdrawal) ? withdrawal.updatedAt : this.world.clock.now();
    return financialYearOf(withdrawal.createdAt).from !== financialYearOf(end).from;
  };

  /** Returns all tax that was ever deducted, newest first. All totals and certificates are sums over this list. */
  deductionsOf(userId: number): Deduction[] {
    const onWithdrawals = this.of(userId).map((withdrawal): Deduction => {
      const { quote, statusId, createdAt, updatedAt } = withdrawal;
      const isTaxReturned = isReturned(withdrawal) && !this.isYearOver(withdrawal);
      const status = isTaxReturned ? 'returned' : FINAL_STATUSES.includes(statusId) ? 'done' : 'pending';
      return { id: quote.id, kind: 'withdrawal', status, paise: quote.tds, at: createdAt, updatedAt };
    });
    const atYearEnds = this.world.ledger
      .history(userId)
      .filter(({ reason }) => reason === YEAR_END_TDS)
      .map(
        ({ id, paise, at }): Deduction => ({ id, kind: 'yearEnd', status: 'done', paise: -paise, at, updatedAt: at }),
      );
    return [...onWithdrawals, ...atYearEnds].filter(({ paise }) => paise > 0).sort((one, other) => other.at - one.at);
  }

  isAllowedToday(userId: number): boolean {
    const today = dayOf(this.world.clock.now());
    const ofToday = this.of(userId).filter((one) => !isReturned(one) && dayOf(one.createdAt) === today);
    return ofToday.length < LIMITS.perDay;
  }

  /** In paise. */
  lifetimeOf = (userId: number) => this.sumOf(userId, bankPart);

  /** Returns the limit that a user without KYC has reached, with a further amount included. */
  kycRefusal(userId: number, further = 0): Refusal | undefined {
    const isVerified = this.world.accounts.find(userId)?.kycStatusCode === KYC.verified;
    const count = this.of(userId).filter((withdrawal) => !isReturned(withdrawal)).length;
    return isVerified ? undefined : kycLimitRefusal(count, this.lifetimeOf(userId), further);
  }

  taxYearOf(userId: number): TaxYear {
    const { clock, ledger } = this.world;
    const year = financialYearOf(clock.now());
    const entries = ledger.history(userId);
    // Money returned from an earlier year's withdrawal belonged to the user all along.
    const earlier = this.of(userId).filter(({ createdAt }) => createdAt < year.startsAt);
    const references = new Set(earlier.map(({ transactionId }) => String(transactionId)));
    const isOld = ({ at, reason, reference }: LedgerEntry) =>
      at < year.startsAt || (reason === WITHDRAWAL_RETURNED && references.has(reference));
    const before = entries.filter(
      (entry) => isOld(entry) && ['deposit', 'game', 'winnings'].includes(entry.balanceType),
    );
    const added = entries.filter(
      ({ at, reason, balanceType }) => at >= year.startsAt && reason === CASH_ADDED && balanceType === 'deposit',
    );
    const inYear = ({ createdAt }: Withdrawal) => createdAt >= year.startsAt;
    return {
      year,
      withdrawn: this.sumOf(userId, bankPart, inYear),
      deposited: added.reduce((sum, { paise }) => sum + paise, 0),
      startBalance: before.reduce((sum, { paise }) => sum + paise, 0),
      deducted: this.deductionsOf(userId)
        .filter(({ at, status }) => at >= year.startsAt && status !== 'returned')
        .reduce((sum, { paise }) => sum + paise, 0),
    };
  }

  taxFreeOf = (userId: number) => taxFree(this.taxYearOf(userId));

  private storeQuote(userId: number, split: Omit<Quote, 'id' | 'userId'>): Quote {
    const quote = { ...split, id: FIRST_QUOTE + this.quotes.size, userId };
    this.quotes.set(quote.id, quote);
    return quote;
  }

  private sumOf(
    userId: number,
    part: (quote: Quote) => number,
    counts: (withdrawal: Withdrawal) => boolean = () => true,
  ) {
    return this.of(userId)
      .filter((withdrawal) => !isReturned(withdrawal) && counts(withdrawal))
      .reduce((sum, { quote }) => sum + part(quote), 0);
  }

  private refusalOf(userId: number, quote: Quote, destination: Destination): Refusal | undefined {
    return withdrawalRefusal(this.world, quote, destination, {
      isAllowedToday: this.isAllowedToday(userId),
      kyc: this.kycRefusal(userId, bankPart(quote)),
      year: this.taxYearOf(userId),
    });
  }

  private sendToBank(withdrawal: Withdrawal) {
    const { clock } = this.world;
    const { destination, createdAt } = withdrawal;
    const plan = planOf(destination.mode === 'BANK' ? destination.accountNumber : destination.upiHandle);
    if (plan === 'waiting') return;
    clock.at(createdAt + TO_BANK_MS, () => this.settle(withdrawal, STATUS.atBank));
    if (plan === 'stuck') return;
    const end = plan === 'failing' ? STATUS.failed : STATUS.done;
    clock.at(createdAt + DONE_MS, () => this.settle(withdrawal, end));
  }
}
