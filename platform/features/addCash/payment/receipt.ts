import { fitted } from '@/platform/core/utils/fitted';
import { type OrderDetails, PACK_AMOUNTS, type PaymentChoice } from '../records';
import { PAYMENT_MODE_SHORT, PAYMENT_STATUS } from './paymentConstants';

export type ReceiptStatus = 'paid' | 'failed' | 'processing';

/** Whatever is neither paid nor unpaid is still on its way. */
export const receiptStatusOf = ({ status }: OrderDetails): ReceiptStatus =>
  status === PAYMENT_STATUS.PAID ? 'paid' : status === PAYMENT_STATUS.UNPAID ? 'failed' : 'processing';

export const isPaid = (order: OrderDetails): boolean => receiptStatusOf(order) === 'paid';

const METHOD = { cardIssuer: '', upiId: '', name: '', bankName: '' };
const ORDER = {
  orderId: '',
  status: '',
  failureReason: '',
  paymentDetail: Object.fromEntries(Object.values(PAYMENT_MODE_SHORT).map((mode) => [mode, METHOD])),
  addCashDetails: PACK_AMOUNTS,
};

/** The service's record of an order. What it leaves open, with a null as well, is missing. */
export function orderDetailsIn(told: OrderDetails | null | undefined): OrderDetails | undefined {
  const order = fitted(ORDER, told);
  return order && { ...order, ...(told?.createdAt && { createdAt: told.createdAt }) };
}

/** What an order does not tell stays as it was known, each of its amounts as well. */
export const withKnown = (known: OrderDetails, order?: OrderDetails): OrderDetails => ({
  ...known,
  ...order,
  addCashDetails: { ...known.addCashDetails, ...order?.addCashDetails },
});

/** What the order was paid with; "" when nobody knows. */
export function getPaymentModeName({ paymentDetail = {}, pressedMethod = '' }: OrderDetails): string {
  const { CARD, UPI, WALLET, NETBANKING } = PAYMENT_MODE_SHORT;
  const issuer = paymentDetail[CARD]?.cardIssuer;
  if (issuer) return `${issuer} Card`;
  const name = paymentDetail[UPI]?.upiId ?? paymentDetail[WALLET]?.name ?? paymentDetail[NETBANKING]?.bankName;
  return name || pressedMethod;
}

/** The same for a method that was just chosen. */
export const nameOfChoice = ({ paymentType, displayConfig: { displayName, subDisplayName } }: PaymentChoice): string =>
  paymentType === 'CARD' ? `${displayName} Card` : (subDisplayName ?? displayName);
