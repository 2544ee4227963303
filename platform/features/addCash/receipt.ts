import { PAYMENT_MODE_SHORT, PAYMENT_STATUS } from './paymentConstants';
import type { OrderDetails } from './records';

export type ReceiptStatus = 'paid' | 'failed' | 'processing';

/** Whatever is neither paid nor unpaid is still on its way. */
export const receiptStatusOf = ({ status }: OrderDetails): ReceiptStatus =>
  status === PAYMENT_STATUS.PAID ? 'paid' : status === PAYMENT_STATUS.UNPAID ? 'failed' : 'processing';

/** What the order was paid with; "" when it does not say. */
export function getPaymentModeName({ paymentDetail = {} }: OrderDetails): string {
  const { CARD, UPI, WALLET, NETBANKING } = PAYMENT_MODE_SHORT;
  const issuer = paymentDetail[CARD]?.cardIssuer;
  if (issuer) return `${issuer} Card`;
  return paymentDetail[UPI]?.upiId ?? paymentDetail[WALLET]?.name ?? paymentDetail[NETBANKING]?.bankName ?? '';
}
