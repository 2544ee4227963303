import { type Purse, rupees } from '../ledger/ledger';
import { toldPack } from '../payments/packs';
import { amountOf, payoutOf } from './amounts';
import type { HistoryRow } from './history';

interface Part {
  type: string;
  title: string;
  amount: number;
}

const GAME = 'Zave';

/** The purses as the newer wallet shows them. */
const PURSES: { purses: Purse[]; type: string; title: string }[] = [
  { purses: ['deposit', 'game'], type: 'playerGameBalance', title: 'Player Game Balance' },
  { purses: ['winnings'], type: 'withdrawableBalance', title: 'Withdrawal Balance' },
  { purses: ['bonus'], type: 'bonus', title: 'Bonus' },
  { purses: ['instantCash'], type: 'extraCash', title: 'Extra Cash' },
  { purses: ['discountCredit'], type: 'discountCredits', title: 'Discount Credits' },
];

/** In rupees, without its sign. */
const partOf = ({ parts }: HistoryRow, purses: Purse[]) =>
  Math.abs(rupees(purses.reduce((sum, purse) => sum + (parts[purse] ?? 0), 0)));

const pursesOf = (row: HistoryRow): Part[] =>
  PURSES.map(({ purses, type, title }) => ({ type, title, amount: partOf(row, purses) })).filter(
    ({ amount }) => amount,
  );

function breakupOf(row: HistoryRow): { title?: string; subtitle?: string; data: Part[] } {
  const { order, kind } = row;
  if (order && kind !== 'Success') return { title: 'Amount', data: [] };
  if (order) {
    const { transactionAmount, totalTax, effectiveTaxRate, taxableAmount } = toldPack(order.pack);
    return {
      title: 'Amount',
      data: [
        { type: 'addCashAmount', title: 'Amount paid', amount: transactionAmount },
        { type: 'gst', title: `GST (${effectiveTaxRate}%)`, amount: totalTax },
        // What came on top of it.
        ...pursesOf(row).filter(({ type }) => ['bonus', 'extraCash', 'discountCredits'].includes(type)),
        { type: 'playerGameBalance', title: 'Player Game Balance', amount: taxableAmount },
      ],
    };
  }
  const data = pursesOf(row);
  // Credits alone are told in credits, under their own name.
  return data.length === 1 && data[0]?.type === 'discountCredits' ? { data } : { title: 'Total', data };
}

/** The lines below a row: where the money went. */
function footerOf(row: HistoryRow): Part[] {
  const { order, withdrawal, kind, tax } = row;
  if (order && kind === 'Success') {
    const { discountCredits, taxableAmount } = toldPack(order.pack);
    return [
      { type: 'moveToGameBalance', title: 'Player Game Balance', amount: taxableAmount },
      // The wallet may have changed while the bank's page was open: then they came as a bonus.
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

/** Which battle or tournament it was. */
function gameOf({ category, reference = '' }: HistoryRow) {
  if (category !== 'CASHGAMES') return {};
  const [, tournament] = /^tournament (\d+)$/.exec(reference) ?? [];
  if (tournament) return { 'Tournament Id': tournament };
  return /^\d+$/.test(reference) ? { 'Battle Id': reference } : {};
}

function detailsOf(row: HistoryRow) {
  const { order, withdrawal, tax, at, updatedAt, kind, category } = row;
  // The classic wallet keeps moved winnings with the deposits, and knows no credits.
  const purses = {
    Deposit: partOf(row, ['deposit', 'game']),
    Winnings: partOf(row, ['winnings']),
    Bonus: partOf(row, ['bonus', 'discountCredit']),
    'Extra Cash': partOf(row, ['instantCash']),
  };
  const isOver = kind === 'Success' || kind === 'Failure';
  return {
    ...Object.fromEntries(Object.entries(purses).filter(([, amount]) => amount)),
    ...gameOf(row),
    ...((withdrawal || category === 'ADDCASH') && { createdAt: at, ...(isOver && { updatedAt }) }),
    ...(order && { 'order id': order.orderId }),
    ...(withdrawal && { 'Withdrawal Id': withdrawal.transactionId }),
    ...(withdrawal && !tax && withdrawal.quote.tds > 0 && { 'Tds Amount': rupees(withdrawal.quote.tds) }),
    ...(tax && { 'Tds Id': tax.id }),
  };
}

function placeOf({ order, withdrawal, tax, category }: HistoryRow) {
  if (order) return order.method.name;
  if (category === 'CASHGAMES') return GAME;
  if (!withdrawal) return undefined;
  const { destination, quote } = withdrawal;
  const place =
    destination.mode === 'UPI' ? destination.upiHandle : `Bank account •••${destination.accountNumber.slice(-4)}`;
  // The classic row puts the tax at the end of this line, as a bare amount.
  return !tax && quote.tds > 0 ? `${place} • TDS` : place;
}

/** One line of the history, with all that its details show. */
export function transactionRecord(row: HistoryRow) {
  const { type, rupees: txnAmount } = amountOf(row);
  return {
    // A deposit goes by the number that its receipt, or the news of its failure, has told.
    txnId: row.order?.orderId ?? row.id,
    txnHeader: row.title,
    txnTime: row.at,
    txnType: type,
    txnAmount,
    txnCategory: row.category,
    txnSubCategory: row.kind,
    title1: placeOf(row),
    walletSwitch: row.walletSwitch,
    showVuzuvEzeziTag: false,
    detailsObj: detailsOf(row),
    amountBreakup: breakupOf(row),
    footerInfo: { data: footerOf(row) },
  };
}

/** Game entries that were paid and not returned: each has an invoice. */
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

/** The older history has no word for what a purse passes to another one, or for what never came. */
export const isInOlderList = (row: HistoryRow) =>
  amountOf(row).type !== 'NA' || row.category === 'WITHDRAWAL' || (row.tax && row.tax.status !== 'returned');

/** A line of the older history. The tax of a withdrawal is a line of its own, so the withdrawal is told without it. */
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
