import type { Account } from '../accounts/accounts';
import { dayOf } from '../indianTime';
import { GST_PERCENT } from '../ledger/gst';
import { rupees } from '../ledger/ledger';
import type { Order } from './orders';

const money = (paise: number) => `Rs. ${rupees(paise).toFixed(2)}`;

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
