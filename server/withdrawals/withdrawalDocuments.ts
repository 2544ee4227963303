import { formatRupees } from '../http/pdf';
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
    ['Requested', formatRupees(withdrawal.quote.requested)],
    ['To game balance', formatRupees(withdrawal.quote.toGame)],
    ['Withdrawal fee', formatRupees(withdrawal.quote.fee)],
    ['TDS', formatRupees(withdrawal.quote.tds)],
    ['Paid out', formatRupees(credited(withdrawal.quote))],
  ] as [string, string][],
});

export const creditNoteLines = (withdrawal: Withdrawal) => ({
  title: 'Credit note',
  rows: [
    ...headOf(withdrawal),
    ['To game balance', formatRupees(withdrawal.quote.toGame)],
    ['Discount Credits given', String(withdrawal.quote.credits / 100)],
  ] as [string, string][],
});
