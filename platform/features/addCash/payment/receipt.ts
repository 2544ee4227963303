import { validFields } from '@/platform/core/utils/validFields';
import { type OrderDetails, PACK_AMOUNTS, type PaymentChoice } from '../records';
import { PAYMENT_MODE_SHORT, PAYMENT_STATUS } from './paymentConstants';

export type ReceiptStatus = 'paid' | 'failed' | 'processing';

/** Every status other than paid and unpaid means that the payment is still being processed. */
export const receiptStatusOf = ({ status }: OrderDetails): ReceiptStatus =>
  status === PAYMENT_STATUS.PAID ? 'paid' : status === PAYMENT_STATUS.UNPAID ? 'failed' : 'processing';

export const isPaid = (order: OrderDetails): boolean => receiptStatusOf(order) === 'paid';

/** The models for `validFields`: a sample value for each field. */
const METHOD_MODEL = { cardIssuer: '', upiId: '', name: '', bankName: '' };
const ORDER_MODEL = {
  orderId: '',
  status: '',
  failureReason: '',
  paymentDetail: Object.fromEntries(Object.values(PAYMENT_MODE_SHORT).map((mode) => [mode, METHOD_MODEL])),
  addCashDetails: PACK_AMOUNTS,
};

/** Reads the service's record of an order, leaving out fields that are null or missing. */
export function orderDetailsIn(received: OrderDetails | null | undefined): OrderDetails | undefined {
  const order = validFields(ORDER_MODEL, received);
  // `createdAt` is not in the model, as it may be a number or a string.
  return order && { ...order, ...(received?.createdAt && { createdAt: received.createdAt }) };
}

/** Merges an order into what is already known about it. Fields and amounts that the order lacks keep their values. */
export const mergeOrder = (known: OrderDetails, order?: OrderDetails): OrderDetails => ({
  ...known,
  ...order,
  addCashDetails: { ...known.addCashDetails, ...order?.addCashDetails },
});

/** Returns what the order was paid with, such as "HDFC Card" or a UPI ID; "" if unknown. */
export function getPaymentModeName({ paymentDetail = {}, pressedMethod = '' }: OrderDetails): string {
  const { CARD, UPI, WALLET, NETBANKING } = PAYMENT_MODE_SHORT;
  const issuer = paymentDetail[CARD]?.cardIssuer;
  if (issuer) return `${issuer} Card`;
  const name = paymentDetail[UPI]?.upiId ?? paymentDetail[WALLET]?.name ?? paymentDetail[NETBANKING]?.bankName;
  return name || pressedMethod;
}

/** Like `getPaymentModeName`, but for a payment method that the player has chosen. */
export const nameOfChoice = ({ paymentType, displayConfig: { displayName, subDisplayName } }: PaymentChoice): string =>
  paymentType === 'CARD' ? `${displayName} Card` : (subDisplayName ?? displayName);
