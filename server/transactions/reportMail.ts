import { monthsBefore } from '../indianTime';
import type { Mail } from '../mail/mailOutbox';
import { amountOf } from './amounts';
import type { HistoryRow } from './history';

const SIGNS = { Credit: '+', Debit: '-', NA: '' };

/** The statement of the last months, a line for each movement. */
export function reportMail(to: string, rows: HistoryRow[], months: number, now: number): Omit<Mail, 'at'> {
  const from = monthsBefore(now, months);
  const lines = rows
    .filter(({ at }) => at >= from)
    .map((row) => {
      const { type, rupees } = amountOf(row);
      return [new Date(row.at).toISOString(), row.title, row.kind, `${SIGNS[type]}₹${rupees}`]
        .filter(Boolean)
        .join(', ');
    });
  const period = months === 1 ? 'month' : `${months} months`;
  return { to, subject: `Your transactions of the last ${period}`, text: lines.join('\n') || 'No money has moved.' };
}
