import { formatRupees } from '../http/pdf';
import { dayOf } from '../indianTime';
import { paidOut } from './quotes';
import type { Withdrawal } from './withdrawals';

const headRows = ({ transactionId, updatedAt }: Withdrawal, player: string): [string, string][] => [
  ['Issued by', 'Torvex (local test server, no real sale)'],
  ['Player', player],
  ['Withdrawal', String(transactionId)],
  ['Date', dayOf(updatedAt)],
];

export const payoutInvoiceLines = (withdrawal: Withdrawal, player: string) => ({
  title: 'Invoice of a withdrawal',
  rows: [
    ...headRows(withdrawal, player),
    ['Requested', formatRupees(withdrawal.quote.requested)],
    ['To game balance', formatRupees(withdrawal.quote.toGame)],
    ['TDS', formatRupees(withdrawal.quote.tds)],
    ['Paid out', formatRupees(paidOut(withdrawal.quote))],
  ] as [string, string][],
});

/** The credit note says what the player got for moving money into the game balance. */
export const creditNoteLines = (withdrawal: Withdrawal, player: string) => ({
  title: 'Credit note',
  rows: [
    ...headRows(withdrawal, player),
    ['To game balance', formatRupees(withdrawal.quote.toGame)],
    ['Discount Credits given', String(withdrawal.quote.credits / 100)],
  ] as [string, string][],
});
