import { deviceInfo } from '@/device/deviceInfo';
import { system } from '@/device/system';
import { currentRoute } from '@/platform/core/navigation';
import { sendError } from '../calls';
import type { AddCashEntry } from '../routes';
import type { SdkMethodPayload } from './GetJuspayInitiate';
import { RequestPaylodConstants } from './paymentConstants';

/** When each step of a payment happened, and how it went. Names and misspellings are those of the logs. */
export interface PaymentTimes {
  addCashVersin: '2';
  /** When the payment started, after the checks that follow the press on the button. */
  start: number;
  userId: string;
  /** When add cash was opened. */
  juspaySdkMountStartsAt?: number;
  orderCreation?: number;
  juspaySdkTriggered?: number;
  /** When the SDK's page was open. */
  juspaySdkStarted?: number;
  /** When the SDK reported the result. */
  end?: number;
  isInitialised?: boolean;
  isSuccess: boolean;
  juspayErrorCode?: string;
}

/** When each step of opening add cash happened. */
interface ScreenTiming {
  userLandedAt: number;
  requestedDataAt?: number;
  apiResponseAt?: number;
  uiRenderedAt?: number;
}

interface ReportedPayload {
  status?: string;
  orderId: string;
  bankErrorMessage?: string;
}

/** The only fields that may be logged. Complete responses and errors from outside could contain anything. */
interface PaymentLog extends Partial<PaymentTimes> {
  /** Says what happened, such as "PAYMENT_FAILED". */
  key: string;
  /** The result of a payment, as reported by the payment SDK. */
  response?: ReportedPayload;
  /** An error event of the payment SDK. */
  event?: string;
  errorCode?: string;
  payload?: ReportedPayload;
  /** The server's message. */
  failureResponse?: string;
  error?: string | boolean;
  /** The masked request to the payment SDK. */
  request?: object;
  /** The masked request that was not sent to the SDK, as there was no order. */
  paymentMethod?: object;
  screenTiming?: ScreenTiming;
  flow?: 'ADD_CASH_SUCCESS' | 'ADD_CASH_FAILURE';
  /** The amount on the screen. `amountProceeding` is the one that is paid. */
  amount?: number;
  amountProceeding?: number;
  /** The analytics properties sent for the payment's result. */
  analyticsProps?: object;
}

/** Sends a log about a payment to the server, even about a successful one. Doesn't wait for the response. */
export function logPaymentError(log: PaymentLog, entry: AddCashEntry) {
  void sendError({
    appVersion: deviceInfo().versionName,
    OS: system,
    routeParams: { name: currentRoute(), params: entry },
    ...log,
  });
}

const CARD_MASK = {
  cardNumber: 'XXXX XXXX XXXX XXXX',
  cardExpMonth: 'XX/XX',
  cardExpYear: 'XX',
  cardSecurityCode: 'XXX',
};

/** Returns a copy that is safe to log: without card details, UPI ID and keys. */
export function removeSensitiveContentFromLogs(payload: SdkMethodPayload & { clientAuthToken?: string }) {
  const { custVpa, directWalletToken, clientAuthToken, cardToken, ...rest } = payload;
  if (rest.action !== RequestPaylodConstants.CARD.OP_NAME) return rest;
  return { ...rest, ...CARD_MASK, ...(cardToken !== undefined && { cardToken: 'XX-XX-XX-XX-XX-XX' }) };
}
