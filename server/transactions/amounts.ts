import { rupees } from '../ledger/ledger';
import { credited } from '../withdrawals/quotes';
import type { HistoryRow } from './history';

interface RowAmount {
  type: 'Credit' | 'Debit' | 'NA';
  /** Never negative. */
  rupees: number;
}

/** Includes credits and bonus if the cash moved in the same direction, as in an entry fee, but not in an exchange. */
function movedBy({ parts }: HistoryRow): RowAmount {
  const { discountCredit = 0, bonus = 0, ...cash } = parts;
  const reward = discountCredit + bonus;
  const amounts = Object.values(cash);
  const isOneWay = amounts.every((paise) => paise * reward >= 0);
  const sum = amounts.reduce((total, paise) => total + paise, isOneWay ? reward : 0);
  // For a transfer between balances, show the amount that one of them has gained.
  if (sum === 0) return { type: 'NA', rupees: rupees(Math.max(0, ...Object.values(parts))) };
  return { type: sum > 0 ? 'Credit' : 'Debit', rupees: rupees(Math.abs(sum)) };
}

export function amountOf(row: HistoryRow): RowAmount {
  const { order, withdrawal, tax, kind, category } = row;
  // The classic wallet shows everything that the deposit has credited, extras included, as one total.
  if (order && kind === 'Success' && !row.walletSwitch) return movedBy(row);
  if (order) return { type: kind === 'Success' ? 'Credit' : 'NA', rupees: rupees(order.pack.gross) };
  if (withdrawal && tax) return { type: 'NA', rupees: rupees(tax.paise) };
  if (withdrawal) return { type: kind === 'Failure' ? 'NA' : 'Debit', rupees: rupees(withdrawal.quote.requested) };
  return category === 'TDS' && tax ? { type: 'Debit', rupees: rupees(tax.paise) } : movedBy(row);
}

/** Returns the part of a withdrawal that reaches the user's account. */
export const payoutOf = ({ withdrawal }: HistoryRow) => (withdrawal ? rupees(credited(withdrawal.quote)) : 0);
