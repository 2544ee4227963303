import { formatRupees } from '../http/pdf';
import { dayOf } from '../indianTime';
import { GST_PERCENT } from '../ledger/gst';
import type { Order } from './orders';

/** Returns the text of the tax invoice for a paid order, from which `pdfOf` makes a PDF file. */
export const invoiceLines = ({ orderId, paidAt = 0, pack, method }: Order, buyer: string) => ({
  title: 'Tax invoice',
  rows: [
    ['Seller', 'Torvex (local test server, no real sale)'],
    ['Buyer', buyer],
    ['Invoice for order', orderId],
    ['Date', dayOf(paidAt)],
    ['Paid with', method.name],
    ['Taxable amount', formatRupees(pack.taxable)],
    [`GST ${GST_PERCENT}%`, formatRupees(pack.tax)],
    ['Total paid', formatRupees(pack.gross)],
  ] as [string, string][],
});
