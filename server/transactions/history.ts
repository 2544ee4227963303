import type { Balances, BalanceType, LedgerEntry } from '../ledger/ledger';
import {
  BATTLE_ENTRY,
  BATTLE_REFUND,
  BATTLE_WON,
  BONUS_EXPIRED,
  CASH_ADDED,
  DISCOUNT_CREDITS,
  TOURNAMENT_ENTRY,
  TOURNAMENT_REFUND,
  TOURNAMENT_WON,
  YEAR_END_TDS,
} from '../ledger/reasons';
import type { Order } from '../payments/orders';
import { type Deduction, deductionTitle } from '../tax/tds';
import { STATUS, type Withdrawal } from '../withdrawals/withdrawals';
import type { World } from '../world';

export type Category = 'ADDCASH' | 'CASHGAMES' | 'WITHDRAWAL' | 'REWARDS' | 'TDS' | 'OTHERS';
/** The status of a deposit, a withdrawal or its tax, otherwise a type. The app filters by category and subcategory. */
export type SubCategory =
  'Success' | 'Processing' | 'Failure' | 'Buy-in' | 'Winnings' | 'Refund' | 'Earned' | 'Expired' | '';

export interface HistoryRow {
  /** The same in every response. */
  id: number;
  at: number;
  updatedAt: number;
  category: Category;
  subCategory: SubCategory;
  title: string;
  /** What each balance has gained or lost, in paise. All rows together add up to the balances. */
  parts: Partial<Balances>;
  /** Whether the user had the GST wallet at that time, not the classic one. */
  walletSwitch: boolean;
  /** Identifies what the money moved for, such as the battle or tournament. */
  reference?: string;
  deposit?: Order;
  withdrawal?: Withdrawal;
  /** Deducted tax. If `withdrawal` is set too, this row is about the tax on it. */
  tax?: Deduction;
}

const REWARD_TYPES: BalanceType[] = ['bonus', 'instantCash', 'discountCredit'];

const CATEGORIES: Record<string, [Category, SubCategory]> = {
  [BATTLE_ENTRY]: ['CASHGAMES', 'Buy-in'],
  [TOURNAMENT_ENTRY]: ['CASHGAMES', 'Buy-in'],
  [BATTLE_WON]: ['CASHGAMES', 'Winnings'],
  [TOURNAMENT_WON]: ['CASHGAMES', 'Winnings'],
  [BATTLE_REFUND]: ['CASHGAMES', 'Refund'],
  [TOURNAMENT_REFUND]: ['CASHGAMES', 'Refund'],
  [CASH_ADDED]: ['ADDCASH', 'Success'],
  [YEAR_END_TDS]: ['TDS', ''],
  [BONUS_EXPIRED]: ['REWARDS', 'Expired'],
};

function groupBy(entries: LedgerEntry[], keyOf: (entry: LedgerEntry) => string | number) {
  const groups = new Map<string | number, LedgerEntry[]>();
  for (const entry of entries) groups.set(keyOf(entry), [...(groups.get(keyOf(entry)) ?? []), entry]);
  return groups;
}

function partsOf(entries: LedgerEntry[]): Partial<Balances> {
  const parts: Partial<Balances> = {};
  for (const { balanceType, paise } of entries) parts[balanceType] = (parts[balanceType] ?? 0) + paise;
  return parts;
}

/** Returns the row for ledger entries that were posted together. `entries` begins with the newest. */
function postingRow(entries: LedgerEntry[], deductions: Deduction[]): HistoryRow {
  const oldest = entries.at(-1) as LedgerEntry;
  // Credits that were posted with something else belong to it.
  const { reason } = entries.findLast((entry) => entry.reason !== DISCOUNT_CREDITS) ?? oldest;
  const isReward = entries.every(({ balanceType, paise }) => REWARD_TYPES.includes(balanceType) && paise > 0);
  const [category, subCategory] = CATEGORIES[reason] ?? (isReward ? ['REWARDS', 'Earned'] : ['OTHERS', '']);
  const { id, at, walletSwitch, reference } = oldest;
  return {
    id,
    at,
    updatedAt: at,
    category,
    subCategory,
    title: reason,
    parts: partsOf(entries),
    walletSwitch,
    reference,
    // Only the tax at the end of a year has the id of a ledger entry.
    tax: deductions.find((tax) => entries.some((entry) => entry.id === tax.id)),
  };
}

const statusOf = ({ statusId }: Withdrawal): SubCategory => {
  if (statusId === STATUS.done) return 'Success';
  return statusId === STATUS.failed || statusId === STATUS.cancelled ? 'Failure' : 'Processing';
};

/** Returned tax has no status, because it is not a failure. */
const TAX_STATUSES: Record<Deduction['status'], SubCategory> = { pending: 'Processing', done: 'Success', returned: '' };

/** Returns the fields of the row for a withdrawal's tax. `parts` is empty: the withdrawal's amount includes the tax. */
const taxFields = (tax: Deduction) =>
  ({
    id: tax.id,
    category: 'TDS',
    subCategory: TAX_STATUSES[tax.status],
    title: deductionTitle(tax),
    parts: {},
    tax,
  }) as const;

/** Returns the history, newest first: one row for each posting, each deposit, each withdrawal and the tax on it. */
export function historyOf({ ledger, orders, withdrawals }: World, userId: number): HistoryRow[] {
  const byReference = groupBy(ledger.history(userId), ({ reference }) => reference);
  /** Sums up the entries of a deposit or withdrawal, and removes them so that they get no further row. */
  const takeParts = (reference: string) => {
    const entries = byReference.get(reference) ?? [];
    byReference.delete(reference);
    return partsOf(entries);
  };
  const deductions = withdrawals.deductionsOf(userId);
  const deposits = orders
    .of(userId)
    .filter(orders.wasPageShown)
    .map((order): HistoryRow => {
      const { rowId: id, createdAt: at, paidAt, endedAt, walletSwitch, isPageClosed } = order;
      // The app says "failed" once the player has closed the payment page, although the money may still arrive.
      const subCategory = isPageClosed && paidAt === undefined ? 'Failure' : orders.stateOf(order);
      const title = subCategory === 'Success' ? CASH_ADDED : 'Add cash';
      const updatedAt = paidAt ?? endedAt ?? at;
      return {
        id,
        at,
        updatedAt,
        category: 'ADDCASH',
        subCategory,
        title,
        parts: takeParts(order.orderId),
        walletSwitch,
        deposit: order,
      };
    });
  const withdrawalsAndTax = withdrawals.of(userId).flatMap((withdrawal): HistoryRow[] => {
    const { transactionId: id, createdAt: at, updatedAt, walletSwitch, quote } = withdrawal;
    const common = { at, updatedAt, walletSwitch, withdrawal, subCategory: statusOf(withdrawal) };
    // The tax on a withdrawal has the id of the quote in which it was calculated.
    const tax = deductions.find((deduction) => deduction.id === quote.id);
    return [
      { ...common, id, category: 'WITHDRAWAL', title: 'Withdrawal', parts: takeParts(String(id)) },
      ...(tax ? [{ ...common, ...taxFields(tax) }] : []),
    ];
  });
  const postings = groupBy([...byReference.values()].flat(), ({ posting }) => posting);
  const others = [...postings.values()].map((entries) => postingRow(entries, deductions));
  return [...deposits, ...withdrawalsAndTax, ...others].sort((one, other) => other.at - one.at || other.id - one.id);
}
