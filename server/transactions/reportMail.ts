import { minuteOf, monthsBefore } from '../indianTime';
import type { Mail } from '../mail/mailOutbox';
import { amountOf } from './amounts';
import type { HistoryRow } from './history';

const SIGNS = { Credit: '+', Debit: '-', NA: '' };

/** The newer wallet shows a transaction of credits alone in credits, the classic one as money. */
const isInCredits = ({ parts, walletSwitch }: HistoryRow) =>
  walletSwitch && Object.keys(parts).join() === 'discountCredit';

/** Writes a statement of the last months, with one line for each transaction. */
export function reportMail(to: string, rows: HistoryRow[], months: number, now: number): Omit<Mail, 'at'> {
  const from = monthsBefore(now, months);
  const lines = rows
    .filter(({ at }) => at >= from)
    .map((row) => {
      const { type, rupees } = amountOf(row);
      const amount = isInCredits(row) ? `${rupees} Discount Credits` : `₹${rupees}`;
      return [minuteOf(row.at), row.title, row.kind, SIGNS[type] + amount].filter(Boolean).join(', ');
    });
  const period = months === 1 ? 'month' : `${months} months`;
  return { to, subject: `Your transactions of the last ${period}`, text: lines.join('\n') || 'No money has moved.' };
}
