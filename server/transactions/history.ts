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
export type Kind = 'Success' | 'Processing' | 'Failure' | 'Buy-in' | 'Winnings' | 'Refund' | 'Earned' | 'Expired' | '';

/** One transaction, as its owner sees it. */
export interface HistoryRow {
  /** Never changes. */
  id: number;
  at: number;
  updatedAt: number;
  category: Category;
  kind: Kind;
  title: string;
  /** What each balance has gained or lost, in paise. All rows together add up to the balances. */
  parts: Partial<Balances>;
  /** False if the user had the classic wallet at that time. */
  walletSwitch: boolean;
  /** The battle or tournament. */
  reference?: string;
  order?: Order;
  withdrawal?: Withdrawal;
  tax?: Deduction;
}

const REWARD_TYPES: BalanceType[] = ['bonus', 'instantCash', 'discountCredit'];

const KINDS: Record<string, [Category, Kind]> = {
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

function groupsOf(entries: LedgerEntry[], keyOf: (entry: LedgerEntry) => string | number) {
  const groups = new Map<string | number, LedgerEntry[]>();
  for (const entry of entries) groups.set(keyOf(entry), [...(groups.get(keyOf(entry)) ?? []), entry]);
  return groups;
}

function partsOf(entries: LedgerEntry[]): Partial<Balances> {
  const parts: Partial<Balances> = {};
  for (const { balanceType, paise } of entries) parts[balanceType] = (parts[balanceType] ?? 0) + paise;
  return parts;
}

/** Combines entries that were posted together, the oldest one last. */
function postingRow(entries: LedgerEntry[], deductions: Deduction[]): HistoryRow {
  const first = entries.at(-1) as LedgerEntry;
  // Credits that were posted with something else belong to it.
  const { reason } = entries.findLast((entry) => entry.reason !== DISCOUNT_CREDITS) ?? first;
  const isReward = entries.every(({ balanceType, paise }) => REWARD_TYPES.includes(balanceType) && paise > 0);
  const [category, kind] = KINDS[reason] ?? (isReward ? ['REWARDS', 'Earned'] : ['OTHERS', '']);
  const { id, at, walletSwitch, reference } = first;
  return {
    id,
    at,
    updatedAt: at,
    category,
    kind,
    title: reason,
    parts: partsOf(entries),
    walletSwitch,
    reference,
    tax: deductions.find((tax) => entries.some((entry) => entry.id === tax.id)),
  };
}

const withdrawalKind = ({ statusId }: Withdrawal): Kind => {
  if (statusId === STATUS.done) return 'Success';
  return statusId === STATUS.failed || statusId === STATUS.cancelled ? 'Failure' : 'Processing';
};

/** Tax that was returned does not count as a failure. */
const TAX_KINDS: Record<Deduction['status'], Kind> = { pending: 'Processing', done: 'Success', returned: '' };

/** The tax is part of the withdrawal's amount, so this row moves no money itself. */
const taxRow = (tax: Deduction) =>
  ({ id: tax.id, category: 'TDS', kind: TAX_KINDS[tax.status], title: deductionTitle(tax), parts: {}, tax }) as const;

/** Returns the history, newest first: one row for each posting, each deposit, each withdrawal and the tax on it. */
export function historyOf({ ledger, orders, withdrawals }: World, userId: number): HistoryRow[] {
  const byReference = groupsOf(ledger.history(userId), ({ reference }) => reference);
  /** Entries that belong to a deposit or a withdrawal get no row of their own. */
  const takeParts = (reference: string) => {
    const entries = byReference.get(reference) ?? [];
    byReference.delete(reference);
    return partsOf(entries);
  };
  const deductions = withdrawals.deductionsOf(userId);
  const deposits = orders.of(userId).map((order): HistoryRow => {
    const { rowId: id, createdAt: at, paidAt, endedAt, walletSwitch } = order;
    const kind = orders.stateOf(order);
    const title = kind === 'Success' ? CASH_ADDED : 'Add cash';
    const updatedAt = paidAt ?? endedAt ?? at;
    return {
      id,
      at,
      updatedAt,
      category: 'ADDCASH',
      kind,
      title,
      parts: takeParts(order.orderId),
      walletSwitch,
      order,
    };
  });
  const payouts = withdrawals.of(userId).flatMap((withdrawal): HistoryRow[] => {
    const { transactionId: id, createdAt: at, updatedAt, walletSwitch, quote } = withdrawal;
    const common = { at, updatedAt, walletSwitch, withdrawal, kind: withdrawalKind(withdrawal) };
    const tax = deductions.find((deduction) => deduction.id === quote.id);
    return [
      { ...common, id, category: 'WITHDRAWAL', title: 'Withdrawal', parts: takeParts(String(id)) },
      ...(tax ? [{ ...common, ...taxRow(tax) }] : []),
    ];
  });
  const postings = groupsOf([...byReference.values()].flat(), ({ posting }) => posting);
  const others = [...postings.values()].map((entries) => postingRow(entries, deductions));
  return [...deposits, ...payouts, ...others].sort((one, other) => other.at - one.at || other.id - one.id);
}
