import type { Account } from '../accounts/accounts';
import { money } from '../http/pdf';
import { dayOf } from '../indianTime';
import { GST_PERCENT } from '../ledger/gst';
import type { Order } from './orders';

/** Title first; the other lines are pairs of name and value. */
export const invoiceLines = ({ orderId, paidAt = 0, pack, method }: Order, account?: Account) => ({
  title: 'Tax invoice',
  rows: [
    ['Seller', 'Torvex (local test server, no real sale)'],
    ['Buyer', `Player ${account?.userId ?? ''}`],
    ['Invoice for order', orderId],
    ['Date', dayOf(paidAt)],
    ['Paid with', method.name],
    ['Taxable amount', money(pack.taxable)],
    [`GST ${GST_PERCENT}%`, money(pack.tax)],
    ['Total paid', money(pack.gross)],
  ] as [string, string][],
});
