import { money } from '../http/pdf';
import { dayOf } from '../indianTime';
import { credited } from './quotes';
import type { Withdrawal } from './withdrawals';

const headOf = ({ quote, transactionId, updatedAt }: Withdrawal): [string, string][] => [
  ['Issued by', 'Torvex (local test server, no real sale)'],
  ['Player', String(quote.userId)],
  ['Withdrawal', String(transactionId)],
  ['Date', dayOf(updatedAt)],
];

export const payoutInvoiceLines = (withdrawal: Withdrawal) => ({
  title: 'Invoice of a withdrawal',
  rows: [
    ...headOf(withdrawal),
    ['Requested', money(withdrawal.quote.requested)],
    ['To game balance', money(withdrawal.quote.toGame)],
    ['Withdrawal fee', money(withdrawal.quote.fee)],
    ['TDS', money(withdrawal.quote.tds)],
    ['Paid out', money(credited(withdrawal.quote))],
  ] as [string, string][],
});

export const creditNoteLines = (withdrawal: Withdrawal) => ({
  title: 'Credit note',
  rows: [
    ...headOf(withdrawal),
    ['To game balance', money(withdrawal.quote.toGame)],
    ['Discount Credits given', String(withdrawal.quote.credits / 100)],
  ] as [string, string][],
});
