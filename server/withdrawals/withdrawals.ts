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

/** As the app knows them. Only the user cancels. */
export const STATUS = { new: 1, atBank: 2, failed: 3, cancelled: 7, done: 8 } as const;
type WithdrawalStatus = (typeof STATUS)[keyof typeof STATUS];

export interface Withdrawal {
  transactionId: number;
  quote: Quote;
  destination: Destination;
  statusId: WithdrawalStatus;
  createdAt: number;
  updatedAt: number;
  /** False for the classic wallet, if the user had that one then. */
  walletSwitch: boolean;
  utr?: string;
}

const TO_BANK_MS = 10_000;
const DONE_MS = 15_000;
const FIRST_WITHDRAWAL = 800_001;
const FIRST_QUOTE = 300_001;
const OVER: WithdrawalStatus[] = [STATUS.failed, STATUS.cancelled, STATUS.done];

interface Surroundings {
  clock: Clock;
  ledger: Ledger;
  accounts: Accounts;
  places: Places;
  payouts: PayoutAccounts;
}

const isReturned = ({ statusId }: Withdrawal) => statusId === STATUS.failed || statusId === STATUS.cancelled;

/** Winnings on their way to the user's own accounts. */
export class Withdrawals {
  private readonly quotes = new Map<number, Quote>();
  private readonly list: Withdrawal[] = [];

  constructor(private readonly world: Surroundings) {}

  /** Newest first. */
  of = (userId: number): Withdrawal[] => this.list.filter(({ quote }) => quote.userId === userId).reverse();
  find = (userId: number, transactionId: number) =>
    this.of(userId).find((withdrawal) => withdrawal.transactionId === transactionId);
  findQuote = (userId: number, id: number): Quote | undefined => {
    const quote = this.quotes.get(id);
    return quote?.userId === userId ? quote : undefined;
  };

  /** The way with TDS. */
  quote(userId: number, requested: number): Quote {
    return this.keep(userId, splitWithTds(requested, this.taxYearOf(userId)));
  }

  /** The ways without TDS; none when too little would reach the bank. */
  offers(userId: number, requested: number): Quote[] {
    const year = this.taxYearOf(userId);
    const splits = OFFERS.map((offer) => splitByOffer(requested, year, offer));
    return splits.filter((split) => bankPart(split) >= LIMITS.least).map((split) => this.keep(userId, split));
  }

  /** Of the figures only the quote's count. The same quote gives the same withdrawal, however often it is sent. */
  create(userId: number, quote: Quote, destination: Destination): Withdrawal | Refusal {
    const known = this.of(userId).find((withdrawal) => withdrawal.quote.id === quote.id);
    if (known) return known;
    const refusal = this.refusalOf(userId, quote, destination);
    if (refusal) return refusal;
    const { clock, ledger } = this.world;
    const transactionId = FIRST_WITHDRAWAL + this.list.length;
    const reference = String(transactionId);
    const moved = [
      { userId, purse: 'winnings', paise: -bankPart(quote), reason: WITHDRAWAL, reference },
      { userId, purse: 'winnings', paise: -quote.toGame, reason: REINVESTED, reference },
      { userId, purse: 'game', paise: quote.toGame, reason: REINVESTED, reference },
      { userId, purse: 'discountCredit', paise: quote.credits, reason: DISCOUNT_CREDITS, reference },
    ] as const;
    if (!ledger.post(...moved.filter(({ paise }) => paise !== 0)))
      return { errorMessage: 'Your winnings do not cover this amount.' };
    const now = clock.now();
    const facts = { createdAt: now, updatedAt: now, walletSwitch: ledger.walletSwitchOf(userId) };
    const withdrawal: Withdrawal = { transactionId, quote, destination, statusId: STATUS.new, ...facts };
    this.list.push(withdrawal);
    this.sendToBank(withdrawal);
    return withdrawal;
  }

  /** Only until the bank has it. Once it is cancelled, asking again is no fault. */
  cancel(userId: number, transactionId: number): boolean {
    const withdrawal = this.find(userId, transactionId);
    if (withdrawal?.statusId === STATUS.cancelled) return true;
    if (withdrawal?.statusId !== STATUS.new) return false;
    this.settle(withdrawal, STATUS.cancelled);
    return true;
  }

  /** Moves on; nothing follows an end. What the bank did not take comes back, less the tax of a year that is closed. */
  settle(withdrawal: Withdrawal, statusId: WithdrawalStatus) {
    if (OVER.includes(withdrawal.statusId)) return;
    const { clock, ledger } = this.world;
    Object.assign(withdrawal, { statusId, updatedAt: clock.now() });
    if (statusId === STATUS.done) withdrawal.utr = `4${String(withdrawal.createdAt).slice(-11)}`;
    if (!isReturned(withdrawal)) return;
    const { quote, transactionId } = withdrawal;
    const paise = bankPart(quote) - (this.isYearOver(withdrawal) ? quote.tds : 0);
    ledger.post({
      userId: quote.userId,
      purse: 'winnings',
      paise,
      reason: WITHDRAWAL_RETURNED,
      reference: String(transactionId),
    });
  }

  /** Whether its tax stays with the state when the bank refuses it; what has come back already is left as it was. */
  isYearOver = (withdrawal: Withdrawal) => {
    const end = isReturned(withdrawal) ? withdrawal.updatedAt : this.world.clock.now();
    return financialYearOf(withdrawal.createdAt).from !== financialYearOf(end).from;
  };

  /** All tax that was ever taken, newest first: each figure and certificate of it is a sum over this list. */
  deductionsOf(userId: number): Deduction[] {
    const onWithdrawals = this.of(userId).map((withdrawal): Deduction => {
      const { quote, statusId, createdAt, updatedAt } = withdrawal;
      const isGivenBack = isReturned(withdrawal) && !this.isYearOver(withdrawal);
      const status = isGivenBack ? 'returned' : OVER.includes(statusId) ? 'done' : 'pending';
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

  /** Which limit a user without KYC has reached, counting a further amount in. */
  kycRefusal(userId: number, further = 0): Refusal | undefined {
    const isVerified = this.world.accounts.find(userId)?.kycStatusCode === KYC.verified;
    const count = this.of(userId).filter((withdrawal) => !isReturned(withdrawal)).length;
    return isVerified ? undefined : kycLimitRefusal(count, this.lifetimeOf(userId), further);
  }

  taxYearOf(userId: number): TaxYear {
    const { clock, ledger } = this.world;
    const year = financialYearOf(clock.now());
    const entries = ledger.history(userId);
    // What comes back of an earlier year's withdrawal was the user's all along.
    const earlier = this.of(userId).filter(({ createdAt }) => createdAt < year.startsAt);
    const references = new Set(earlier.map(({ transactionId }) => String(transactionId)));
    const isOld = ({ at, reason, reference }: LedgerEntry) =>
      at < year.startsAt || (reason === WITHDRAWAL_RETURNED && references.has(reference));
    const before = entries.filter((entry) => isOld(entry) && ['deposit', 'game', 'winnings'].includes(entry.purse));
    const added = entries.filter(
      ({ at, reason, purse }) => at >= year.startsAt && reason === CASH_ADDED && purse === 'deposit',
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

  private keep(userId: number, split: Omit<Quote, 'id' | 'userId'>): Quote {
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
