import { minuteOf, monthsBefore } from '../indianTime';
import type { Mail } from '../mail/mailOutbox';
import { amountOf } from './amounts';
import type { HistoryRow } from './history';

const SIGNS = { Credit: '+', Debit: '-', NA: '' };

/** Whether to write the amount in credits, as the GST wallet does if nothing else moved. */
const isInCredits = ({ parts, walletSwitch }: HistoryRow) =>
  walletSwitch && Object.keys(parts).join() === 'discountCredit';

/** Returns the email with a user's statement: one line for each transaction of the last months. */
export function reportMail(to: string, rows: HistoryRow[], months: number, now: number): Omit<Mail, 'at'> {
  const from = monthsBefore(now, months);
  const lines = rows
    .filter(({ at }) => at >= from)
    .map((row) => {
      const { type, rupees } = amountOf(row);
      const amount = isInCredits(row) ? `${rupees} Discount Credits` : `₹${rupees}`;
      return [minuteOf(row.at), row.title, row.subCategory, SIGNS[type] + amount].filter(Boolean).join(', ');
    });
  const period = months === 1 ? 'month' : `${months} months`;
  return { to, subject: `Your transactions of the last ${period}`, text: lines.join('\n') || 'No money has moved.' };
}
