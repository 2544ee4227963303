import { type BalanceType, rupees } from '../ledger/ledger';
import { packRecord } from '../payments/packs';
import { amountOf, payoutOf } from './amounts';
import type { HistoryRow } from './history';

interface Part {
  type: string;
  title: string;
  amount: number;
}

const GAME = 'Zave';

/** The balances as the newer wallet shows them. */
const BALANCE_GROUPS: { balanceTypes: BalanceType[]; type: string; title: string }[] = [
  { balanceTypes: ['deposit', 'game'], type: 'playerGameBalance', title: 'Player Game Balance' },
  { balanceTypes: ['winnings'], type: 'withdrawableBalance', title: 'Withdrawal Balance' },
  { balanceTypes: ['bonus'], type: 'bonus', title: 'Bonus' },
  { balanceTypes: ['instantCash'], type: 'extraCash', title: 'Extra Cash' },
  { balanceTypes: ['discountCredit'], type: 'discountCredits', title: 'Discount Credits' },
];

/** In rupees, without a sign. */
const partOf = ({ parts }: HistoryRow, balanceTypes: BalanceType[]) =>
  Math.abs(rupees(balanceTypes.reduce((sum, balanceType) => sum + (parts[balanceType] ?? 0), 0)));

const balanceParts = (row: HistoryRow): Part[] =>
  BALANCE_GROUPS.map(({ balanceTypes, type, title }) => ({ type, title, amount: partOf(row, balanceTypes) })).filter(
    ({ amount }) => amount,
  );

function breakupOf(row: HistoryRow): { title?: string; subtitle?: string; data: Part[] } {
  const { order, kind } = row;
  if (order && kind !== 'Success') return { title: 'Amount', data: [] };
  if (order) {
    const { transactionAmount, totalTax, effectiveTaxRate, taxableAmount } = packRecord(order.pack);
    return {
      title: 'Amount',
      data: [
        { type: 'addCashAmount', title: 'Amount paid', amount: transactionAmount },
        { type: 'gst', title: `GST (${effectiveTaxRate}%)`, amount: totalTax },
        // What was credited on top of the deposit.
        ...balanceParts(row).filter(({ type }) => ['bonus', 'extraCash', 'discountCredits'].includes(type)),
        { type: 'playerGameBalance', title: 'Player Game Balance', amount: taxableAmount },
      ],
    };
  }
  const data = balanceParts(row);
  // A transaction of credits alone is shown in credits, under their own name.
  return data.length === 1 && data[0]?.type === 'discountCredits' ? { data } : { title: 'Total', data };
}

/** Returns the lines below a row, which show where the money went. */
function footerOf(row: HistoryRow): Part[] {
  const { order, withdrawal, kind, tax } = row;
  if (order && kind === 'Success') {
    const { discountCredits, taxableAmount } = packRecord(order.pack);
    return [
      { type: 'moveToGameBalance', title: 'Player Game Balance', amount: taxableAmount },
      // If the wallet changed while the bank's page was open, the credits arrived as a bonus.
      row.parts.bonus
        ? { type: 'bonus', title: 'Bonus', amount: partOf(row, ['bonus']) }
        : { type: 'discountCredits', title: `${discountCredits} Discount Credits`, amount: discountCredits },
    ];
  }
  if (!withdrawal || tax) return [];
  const { toGame, credits } = withdrawal.quote;
  const parts = [
    { type: 'withdrawToBank', title: 'Winnings to Bank Account', amount: payoutOf(row) },
    { type: 'moveToGameBalance', title: 'Winnings to Game Balance', amount: rupees(toGame) },
    { type: 'discountCredits', title: 'Discount Credits', amount: rupees(credits) },
  ];
  return parts.filter(({ amount }) => amount > 0);
}

function gameOf({ category, reference = '' }: HistoryRow) {
  if (category !== 'CASHGAMES') return {};
  const [, tournament] = /^tournament (\d+)$/.exec(reference) ?? [];
  if (tournament) return { 'Tournament Id': tournament };
  return /^\d+$/.test(reference) ? { 'Battle Id': reference } : {};
}

function detailsOf(row: HistoryRow) {
  const { order, withdrawal, tax, at, updatedAt, kind, category } = row;
  // The classic wallet counts winnings that were moved back into play as deposits, and has no credits.
  const amounts = {
    Deposit: partOf(row, ['deposit', 'game']),
    Winnings: partOf(row, ['winnings']),
    Bonus: partOf(row, ['bonus', 'discountCredit']),
    'Extra Cash': partOf(row, ['instantCash']),
  };
  const isOver = kind === 'Success' || kind === 'Failure';
  return {
    ...Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount)),
    ...gameOf(row),
    ...((withdrawal || category === 'ADDCASH') && { createdAt: at, ...(isOver && { updatedAt }) }),
    ...(order && { 'order id': order.orderId }),
    ...(withdrawal && { 'Withdrawal Id': withdrawal.transactionId }),
    ...(withdrawal && !tax && withdrawal.quote.tds > 0 && { 'Tds Amount': rupees(withdrawal.quote.tds) }),
    ...(tax && { 'Tds Id': tax.id }),
  };
}

function counterpartyOf({ order, withdrawal, tax, category }: HistoryRow) {
  if (order) return order.method.name;
  if (category === 'CASHGAMES') return GAME;
  if (!withdrawal) return undefined;
  const { destination, quote } = withdrawal;
  const place =
    destination.mode === 'UPI' ? destination.upiHandle : `Bank account •••${destination.accountNumber.slice(-4)}`;
  // The classic wallet's row appends the tax to this line, as a plain amount.
  return !tax && quote.tds > 0 ? `${place} • TDS` : place;
}

/** Returns one row of the history, with everything that its details show. */
export function transactionRecord(row: HistoryRow) {
  const { type, rupees: txnAmount } = amountOf(row);
  return {
    // A deposit is shown by its order id, which the receipt or the failure message has already used.
    txnId: row.order?.orderId ?? row.id,
    txnHeader: row.title,
    txnTime: row.at,
    txnType: type,
    txnAmount,
    txnCategory: row.category,
    txnSubCategory: row.kind,
    title1: counterpartyOf(row),
    walletSwitch: row.walletSwitch,
    showVuzuvEzeziTag: false,
    detailsObj: detailsOf(row),
    amountBreakup: breakupOf(row),
    footerInfo: { data: footerOf(row) },
  };
}

/** Returns the games that were paid for and not refunded: each has an invoice. */
export function invoicesOf(rows: HistoryRow[]) {
  const returned = new Set(rows.filter(({ kind }) => kind === 'Refund').map(({ reference }) => reference));
  return rows.filter(({ kind, reference }) => kind === 'Buy-in' && !returned.has(reference));
}

export const invoiceRecord = (row: HistoryRow) => ({
  id: row.id,
  txnHeader: row.title,
  txnTime: row.at,
  txnAmount: amountOf(row).rupees,
  gameId: 228,
  secondIdentification: Object.values(gameOf(row))[0],
});

const WITHDRAWAL_TYPE = 7;

/** The older history has no type for transfers between balances, or for payments that never arrived. */
export const isInOlderList = (row: HistoryRow) =>
  amountOf(row).type !== 'NA' || row.category === 'WITHDRAWAL' || (row.tax && row.tax.status !== 'returned');

/** Returns a row of the older history. A withdrawal is shown without its tax, which has a row of its own. */
export function olderRecord(row: HistoryRow, withdrawalDetail: { transactionStatus: string } | undefined) {
  const { type, rupees: amount } = amountOf(row);
  const isWithdrawal = row.category === 'WITHDRAWAL';
  return {
    tx: row.id,
    dsc: row.title,
    dtEp: row.at,
    amt: isWithdrawal ? payoutOf(row) : amount,
    cdt: type === 'Credit',
    ...(isWithdrawal && { tp: WITHDRAWAL_TYPE, withdrawalDetail, createdAt: row.at, updatedAt: row.updatedAt }),
    ...(isWithdrawal && { transactionStatusId: row.withdrawal?.statusId, withSt: withdrawalDetail?.transactionStatus }),
  };
}
