import { deviceFacts } from '@/device/facts';
import { system } from '@/device/system';
import { currentRoute } from '@/platform/core/navigation';
import { sendError } from '../calls';
import type { AddCashEntry } from '../routes';
import type { SdkMethodPayload } from './GetJuspayInitiate';
import { RequestPaylodConstants } from './paymentConstants';

/** When each step of a payment happened, in milliseconds. */
export interface PaymentTimes {
  addCashVersin: '2';
  start: number;
  userId: string;
  juspaySdkMountStartsAt?: number;
  orderCreation?: number;
  juspaySdkTriggered?: number;
  juspaySdkStarted?: number;
  end?: number;
  isInitialised?: boolean;
  isSuccess: boolean;
  juspayErrorCode?: string;
}

/** When each step of the opening happened. */
interface ScreenTiming {
  userLandedAt: number;
  requestedDataAt?: number;
  apiResponseAt?: number;
  uiRenderedAt?: number;
}

/** All that a log may tell: answers and errors from outside could carry anything. */
interface PaymentLog extends Partial<PaymentTimes> {
  key: string;
  status?: string;
  orderId?: string;
  errorCode?: string;
  bankErrorMessage?: string;
  /** The server's words. */
  failureResponse?: string;
  error?: string;
  /** What the payment service was sent, masked. */
  request?: object;
  /** The same, where it was sent nothing: there is no order. */
  paymentMethod?: object;
  screenTiming?: ScreenTiming;
  flow?: 'ADD_CASH_SUCCESS' | 'ADD_CASH_FAILURE';
  amount?: number;
  amountProceeding?: number;
  /** What the reports heard of the payment's end. */
  analyticsProps?: object;
}

/** Tells the payment service's own people how a payment went. Nobody waits for it. */
export function logPaymentError(log: PaymentLog, { src, from_screen }: AddCashEntry) {
  void sendError({
    appVersion: deviceFacts().versionName,
    OS: system,
    route: currentRoute(),
    src,
    from_screen,
    ...log,
  });
}

const CARD_MASK = {
  cardNumber: 'XXXX XXXX XXXX XXXX',
  cardExpMonth: 'XX/XX',
  cardExpYear: 'XX',
  cardSecurityCode: 'XXX',
};

/** A copy that may be logged: without card, UPI id and keys. */
export function removeSensitiveContentFromLogs(payload: SdkMethodPayload & { clientAuthToken?: string }) {
  const { custVpa, directWalletToken, clientAuthToken, cardToken, ...rest } = payload;
  if (rest.action !== RequestPaylodConstants.CARD.OP_NAME) return rest;
  return { ...rest, ...CARD_MASK, ...(cardToken !== undefined && { cardToken: 'XX-XX-XX-XX-XX-XX' }) };
}
