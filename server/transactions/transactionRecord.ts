import { type BalanceType, rupees } from '../ledger/ledger';
import { packRecord } from '../payments/packs';
import { amountOf, payoutOf } from './amounts';
import type { HistoryRow } from './history';

/** One line of a row's details: a balance or a tax, and its amount in rupees. */
interface Part {
  type: string;
  title: string;
  amount: number;
}

const GAME = 'Zave';
/** The number by which the app recognises Zave on an invoice. */
const GAME_ID = 228;

/** The balances as the details show them with the GST wallet. */
const BALANCE_GROUPS: { balanceTypes: BalanceType[]; type: string; title: string }[] = [
  { balanceTypes: ['deposit', 'game'], type: 'playerGameBalance', title: 'Player Game Balance' },
  { balanceTypes: ['winnings'], type: 'withdrawableBalance', title: 'Withdrawal Balance' },
  { balanceTypes: ['bonus'], type: 'bonus', title: 'Bonus' },
  { balanceTypes: ['instantCash'], type: 'extraCash', title: 'Extra Cash' },
  { balanceTypes: ['discountCredit'], type: 'discountCredits', title: 'Discount Credits' },
];

/** The tax on a withdrawal has a row of its own, in which both fields are set. */
const isWithdrawalTax = ({ withdrawal, tax }: HistoryRow) => Boolean(withdrawal && tax);

/** Returns what these balances gained or lost together, in rupees and without a sign. */
const partOf = ({ parts }: HistoryRow, balanceTypes: BalanceType[]) =>
  Math.abs(rupees(balanceTypes.reduce((sum, balanceType) => sum + (parts[balanceType] ?? 0), 0)));

const balanceParts = (row: HistoryRow): Part[] =>
  BALANCE_GROUPS.map(({ balanceTypes, type, title }) => ({ type, title, amount: partOf(row, balanceTypes) })).filter(
    ({ amount }) => amount,
  );

function breakupOf(row: HistoryRow): { title?: string; subtitle?: string; data: Part[] } {
  const { deposit, subCategory } = row;
  if (deposit && subCategory !== 'Success') return { title: 'Amount', data: [] };
  if (deposit) {
    const { transactionAmount, totalTax, effectiveTaxRate, taxableAmount } = packRecord(deposit.pack);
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
  const { deposit, withdrawal, subCategory } = row;
  if (deposit && subCategory === 'Success') {
    const { discountCredits, taxableAmount } = packRecord(deposit.pack);
    return [
      { type: 'moveToGameBalance', title: 'Player Game Balance', amount: taxableAmount },
      // If the wallet changed while the bank's page was open, the credits arrived as a bonus.
      row.parts.bonus
        ? { type: 'bonus', title: 'Bonus', amount: partOf(row, ['bonus']) }
        : { type: 'discountCredits', title: `${discountCredits} Discount Credits`, amount: discountCredits },
    ];
  }
  if (!withdrawal || isWithdrawalTax(row)) return [];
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

/** Returns the details by label. The app shows the amounts only with the classic wallet. */
function detailsOf(row: HistoryRow) {
  const { deposit, withdrawal, tax, at, updatedAt, subCategory, category } = row;
  // The classic wallet shows the game balance as part of the deposit, and discount credits as part of the bonus.
  const amounts = {
    Deposit: partOf(row, ['deposit', 'game']),
    Winnings: partOf(row, ['winnings']),
    Bonus: partOf(row, ['bonus', 'discountCredit']),
    'Extra Cash': partOf(row, ['instantCash']),
  };
  const isOver = subCategory === 'Success' || subCategory === 'Failure';
  return {
    ...Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount)),
    ...gameOf(row),
    ...((withdrawal || category === 'ADDCASH') && { createdAt: at, ...(isOver && { updatedAt }) }),
    ...(deposit && { 'order id': deposit.orderId }),
    ...(withdrawal && { 'Withdrawal Id': withdrawal.transactionId }),
    ...(withdrawal &&
      !isWithdrawalTax(row) &&
      withdrawal.quote.tds > 0 && { 'Tds Amount': rupees(withdrawal.quote.tds) }),
    ...(tax && { 'Tds Id': tax.id }),
  };
}

function counterpartyOf(row: HistoryRow) {
  const { deposit, withdrawal, category } = row;
  if (deposit) return deposit.method.name;
  if (category === 'CASHGAMES') return GAME;
  // The tax on a withdrawal went to the government, not to the player's account.
  if (!withdrawal || isWithdrawalTax(row)) return undefined;
  const { destination, quote } = withdrawal;
  const account =
    destination.mode === 'UPI' ? destination.upiHandle : `Bank account •••${destination.accountNumber.slice(-4)}`;
  // With the classic wallet, the app shows the amount of the tax after this text.
  return quote.tds > 0 ? `${account} • TDS` : account;
}

export function transactionRecord(row: HistoryRow) {
  const { type, rupees: txnAmount } = amountOf(row);
  return {
    // A deposit is shown by its order id, which the receipt or the failure message has already used.
    txnId: row.deposit?.orderId ?? row.id,
    txnHeader: row.title,
    txnTime: row.at,
    txnType: type,
    txnAmount,
    txnCategory: row.category,
    txnSubCategory: row.subCategory,
    title1: counterpartyOf(row),
    walletSwitch: row.walletSwitch,
    showVuzuvEzeziTag: false,
    detailsObj: detailsOf(row),
    amountBreakup: breakupOf(row),
    footerInfo: { data: footerOf(row) },
  };
}

/** Returns the rows that have an invoice: entry fees that were not refunded. `rows` begins with the newest. */
export function invoicesOf(rows: HistoryRow[]) {
  // A refund returns only the fees before it: the player may have joined the same tournament again.
  const refunded = new Set<string | undefined>();
  return rows.filter(({ subCategory, reference }) => {
    if (subCategory === 'Refund') refunded.add(reference);
    return subCategory === 'Buy-in' && !refunded.has(reference);
  });
}

export const invoiceRecord = (row: HistoryRow) => ({
  id: row.id,
  txnHeader: row.title,
  txnTime: row.at,
  txnAmount: amountOf(row).rupees,
  gameId: GAME_ID,
  // The id of the battle or tournament.
  secondIdentification: Object.values(gameOf(row))[0],
});

// Transactions before 20 June 2023 are in an older history, whose records have other fields.

const WITHDRAWAL_TYPE = 7;

/** The older history leaves out transfers between balances, unpaid deposits and returned tax. */
export const isInOlderList = (row: HistoryRow) =>
  amountOf(row).type !== 'NA' || row.category === 'WITHDRAWAL' || (row.tax && row.tax.status !== 'returned');

/** Returns a row of the older history. A withdrawal's amount excludes the tax, which has a row of its own. */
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
