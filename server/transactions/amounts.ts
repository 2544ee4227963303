import { rupees } from '../ledger/ledger';
import { paidOut } from '../withdrawals/quotes';
import type { HistoryRow } from './history';

interface RowAmount {
  /** "NA" means that no sign is shown, for example for a transfer between balances. */
  type: 'Credit' | 'Debit' | 'NA';
  /** Never negative. */
  rupees: number;
}

/** Adds credits and bonus if the cash moved the same way, as in an entry fee, but not if the user got them for cash. */
function movedAmount({ parts }: HistoryRow): RowAmount {
  const { discountCredit = 0, bonus = 0, ...cash } = parts;
  const rewards = discountCredit + bonus;
  const cashAmounts = Object.values(cash);
  const isSameDirection = cashAmounts.every((paise) => paise * rewards >= 0);
  const sum = cashAmounts.reduce((total, paise) => total + paise, isSameDirection ? rewards : 0);
  // For a transfer between balances, show the amount that one of them has gained.
  if (sum === 0) return { type: 'NA', rupees: rupees(Math.max(0, ...Object.values(parts))) };
  return { type: sum > 0 ? 'Credit' : 'Debit', rupees: rupees(Math.abs(sum)) };
}

export function amountOf(row: HistoryRow): RowAmount {
  const { deposit, withdrawal, tax, subCategory, category } = row;
  // The classic wallet shows everything that the deposit has credited, extras included, as one total.
  if (deposit && subCategory === 'Success' && !row.walletSwitch) return movedAmount(row);
  if (deposit) return { type: subCategory === 'Success' ? 'Credit' : 'NA', rupees: rupees(deposit.pack.gross) };
  // The row of the tax on a withdrawal has no sign: the tax is part of the withdrawal's own amount.
  if (withdrawal && tax) return { type: 'NA', rupees: rupees(tax.paise) };
  if (withdrawal)
    return { type: subCategory === 'Failure' ? 'NA' : 'Debit', rupees: rupees(withdrawal.quote.requested) };
  return category === 'TDS' && tax ? { type: 'Debit', rupees: rupees(tax.paise) } : movedAmount(row);
}

/** Returns the part of a withdrawal that reaches the user's bank account or UPI ID, in rupees. */
export const payoutOf = ({ withdrawal }: HistoryRow) => (withdrawal ? rupees(paidOut(withdrawal.quote)) : 0);
