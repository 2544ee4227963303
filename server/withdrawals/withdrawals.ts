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
import { scenarioOf } from './bankScenarios';
import type { PayoutAccounts } from './payoutAccounts';
import { bankPart, OFFERS, type Quote, type Split, splitByOffer, splitWithTds } from './quotes';
import { LIMITS } from './withdrawalLimits';
import { type Destination, kycLimitRefusal, type Refusal, withdrawalRefusal } from './withdrawalRefusal';

// A withdrawal takes these steps:
// 1. The app asks for quotes, which say how much would reach the bank (`quotes.ts`). The player confirms one.
// 2. `create` takes the amount out of the player's winnings at once.
// 3. The player can cancel until the money is sent to the bank, ten seconds later.
// 4. The bank pays it out or rejects it. Cancelled and rejected withdrawals are refunded.

/** The app's numbers for the states of a withdrawal. */
export const STATUS = { new: 1, atBank: 2, failed: 3, cancelled: 7, done: 8 } as const;
type WithdrawalStatus = (typeof STATUS)[keyof typeof STATUS];

export interface Withdrawal {
  transactionId: number;
  quote: Quote;
  destination: Destination;
  statusId: WithdrawalStatus;
  createdAt: number;
  updatedAt: number;
  /** Which wallet the user had at that time: true for the GST wallet, false for the classic one. */
  walletSwitch: boolean;
  utr?: string;
}

/** How long after its creation a withdrawal is sent to the bank, and paid out. */
const TO_BANK_MS = 10_000;
const DONE_MS = 15_000;
/** Far apart, because some requests accept the id of either: see `quoteRoutes.ts`. */
const FIRST_WITHDRAWAL_ID = 800_001;
const FIRST_QUOTE_ID = 300_001;
const FINAL_STATUSES: WithdrawalStatus[] = [STATUS.failed, STATUS.cancelled, STATUS.done];

interface Dependencies {
  clock: Clock;
  ledger: Ledger;
  accounts: Accounts;
  places: Places;
  payouts: PayoutAccounts;
}

export const isRefunded = ({ statusId }: Withdrawal) => statusId === STATUS.failed || statusId === STATUS.cancelled;

const totalOf = (items: { paise: number }[]) => items.reduce((total, { paise }) => total + paise, 0);

/** All amounts in paise. */
export class Withdrawals {
  private readonly quotes = new Map<number, Quote>();
  private readonly list: Withdrawal[] = [];

  constructor(private readonly world: Dependencies) {}

  /** Returns the user's withdrawals, newest first. */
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

  /** Returns a quote for each offer to withdraw without TDS, except those that would send too little to the bank. */
  offers(userId: number, requested: number): Quote[] {
    const year = this.taxYearOf(userId);
    const splits = OFFERS.map((offer) => splitByOffer(requested, year, offer));
    return splits.filter((split) => bankPart(split) >= LIMITS.min).map((split) => this.storeQuote(userId, split));
  }

  /** Makes the withdrawal of a quote. If the app sends the same quote again, returns the existing withdrawal. */
  create(userId: number, quote: Quote, destination: Destination): Withdrawal | Refusal {
    const existing = this.of(userId).find((withdrawal) => withdrawal.quote.id === quote.id);
    if (existing) return existing;
    const refusal = this.refusalOf(userId, quote, destination);
    if (refusal) return refusal;
    const { clock, ledger } = this.world;
    const transactionId = FIRST_WITHDRAWAL_ID + this.list.length;
    const reference = String(transactionId);
    const entries = [
      { userId, balanceType: 'winnings', paise: -bankPart(quote), reason: WITHDRAWAL, reference },
      { userId, balanceType: 'winnings', paise: -quote.toGame, reason: REINVESTED, reference },
      { userId, balanceType: 'game', paise: quote.toGame, reason: REINVESTED, reference },
      { userId, balanceType: 'discountCredit', paise: quote.credits, reason: DISCOUNT_CREDITS, reference },
    ] as const;
    if (!ledger.post(...entries.filter(({ paise }) => paise !== 0)))
      return { errorMessage: 'Your winnings do not cover this amount.' };
    const now = clock.now();
    const common = { createdAt: now, updatedAt: now, walletSwitch: ledger.walletSwitchOf(userId) };
    const withdrawal: Withdrawal = { transactionId, quote, destination, statusId: STATUS.new, ...common };
    this.list.push(withdrawal);
    this.sendToBank(withdrawal);
    return withdrawal;
  }

  /** Returns true if the withdrawal is cancelled, now or by an earlier call. */
  cancel(userId: number, transactionId: number): boolean {
    const withdrawal = this.find(userId, transactionId);
    if (withdrawal?.statusId === STATUS.cancelled) return true;
    if (withdrawal?.statusId !== STATUS.new) return false;
    this.settle(withdrawal, STATUS.cancelled);
    return true;
  }

  /** Sets the status, unless it is final. Refunds a failed or cancelled withdrawal, without its tax if `isYearOver`. */
  settle(withdrawal: Withdrawal, statusId: WithdrawalStatus) {
    if (FINAL_STATUSES.includes(withdrawal.statusId)) return;
    const { clock, ledger } = this.world;
    Object.assign(withdrawal, { statusId, updatedAt: clock.now() });
    if (statusId === STATUS.done) withdrawal.utr = `4${String(withdrawal.createdAt).slice(-11)}`;
    if (!isRefunded(withdrawal)) return;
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

  /** Whether the tax year ended before the refund or, without one, has ended by now. The tax is then not returned. */
  isYearOver = (withdrawal: Withdrawal) => {
    const end = isRefunded(withdrawal) ? withdrawal.updatedAt : this.world.clock.now();
    return financialYearOf(withdrawal.createdAt).from !== financialYearOf(end).from;
  };

  /** Returns all tax ever deducted from the user, newest first. Totals and certificates are sums over this list. */
  deductionsOf(userId: number): Deduction[] {
    const onWithdrawals = this.of(userId).map((withdrawal): Deduction => {
      const { quote, statusId, createdAt, updatedAt } = withdrawal;
      const isTaxReturned = isRefunded(withdrawal) && !this.isYearOver(withdrawal);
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
    const madeToday = this.of(userId).filter(
      (withdrawal) => !isRefunded(withdrawal) && dayOf(withdrawal.createdAt) === today,
    );
    return madeToday.length < LIMITS.perDay;
  }

  lifetimeTotalOf = (userId: number) => this.withdrawnBy(userId);

  /** Returns why a user without KYC cannot withdraw a further amount or, without one, anything at all. */
  kycRefusal(userId: number, further = 0): Refusal | undefined {
    const isVerified = this.world.accounts.find(userId)?.kycStatusCode === KYC.verified;
    const count = this.of(userId).filter((withdrawal) => !isRefunded(withdrawal)).length;
    return isVerified ? undefined : kycLimitRefusal(count, this.lifetimeTotalOf(userId), further);
  }

  taxYearOf(userId: number): TaxYear {
    const { clock, ledger } = this.world;
    const year = financialYearOf(clock.now());
    const isThisYear = (time: number) => time >= year.startsAt;
    const entries = ledger.history(userId);
    const earlierWithdrawals = this.of(userId).filter(({ createdAt }) => !isThisYear(createdAt));
    const earlierReferences = new Set(earlierWithdrawals.map(({ transactionId }) => String(transactionId)));
    // The refund of an earlier year's withdrawal is money that the user already had when this year began.
    const countsAsEarlier = ({ at, reason, reference }: LedgerEntry) =>
      !isThisYear(at) || (reason === WITHDRAWAL_RETURNED && earlierReferences.has(reference));
    const earlierCash = entries.filter(
      (entry) => countsAsEarlier(entry) && ['deposit', 'game', 'winnings'].includes(entry.balanceType),
    );
    const deposits = entries.filter(
      ({ at, reason, balanceType }) => isThisYear(at) && reason === CASH_ADDED && balanceType === 'deposit',
    );
    const deductions = this.deductionsOf(userId).filter(({ at, status }) => isThisYear(at) && status !== 'returned');
    return {
      year,
      withdrawn: this.withdrawnBy(userId, ({ createdAt }) => isThisYear(createdAt)),
      deposited: totalOf(deposits),
      startBalance: totalOf(earlierCash),
      deducted: totalOf(deductions),
    };
  }

  taxFreeOf = (userId: number) => taxFree(this.taxYearOf(userId));

  private storeQuote(userId: number, split: Split): Quote {
    const quote = { ...split, id: FIRST_QUOTE_ID + this.quotes.size, userId };
    this.quotes.set(quote.id, quote);
    return quote;
  }

  /** Counts the part for the bank, without refunded withdrawals. */
  private withdrawnBy(userId: number, isCounted: (withdrawal: Withdrawal) => boolean = () => true) {
    return this.of(userId)
      .filter((withdrawal) => !isRefunded(withdrawal) && isCounted(withdrawal))
      .reduce((total, { quote }) => total + bankPart(quote), 0);
  }

  private refusalOf(userId: number, quote: Quote, destination: Destination): Refusal | undefined {
    return withdrawalRefusal(this.world, quote, destination, {
      isAllowedToday: this.isAllowedToday(userId),
      kycRefusal: this.kycRefusal(userId, bankPart(quote)),
      taxYear: this.taxYearOf(userId),
    });
  }

  /** Simulates the bank: moves the withdrawal on after some time, as far as the account's test scenario allows. */
  private sendToBank(withdrawal: Withdrawal) {
    const { clock } = this.world;
    const { destination, createdAt } = withdrawal;
    const scenario = scenarioOf(destination.mode === 'BANK' ? destination.accountNumber : destination.upiHandle);
    if (scenario === 'waiting') return;
    clock.at(createdAt + TO_BANK_MS, () => this.settle(withdrawal, STATUS.atBank));
    if (scenario === 'stuck') return;
    const finalStatus = scenario === 'failing' ? STATUS.failed : STATUS.done;
    clock.at(createdAt + DONE_MS, () => this.settle(withdrawal, finalStatus));
  }
}
