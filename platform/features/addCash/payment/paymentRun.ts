import type { Money } from '@/platform/core/profile/money';
import type { DepositDraft } from '../depositDraft';
import type { OrderDetails, PaymentFlow } from '../records';
import type { PayAnalyticsFields } from './GetJuspayInitiate';
import type { PaymentTimes } from './paymentLogs';

// A payment without problems goes through these states: idle → ordering → paying → charged → paid → idle.
// If the payment SDK reports anything but a charge, `checking` follows `paying`, and ends in `charged` or `failed`.

/**
 * What is being paid, as of the press on the button. Stored on the device until the player has seen the result, so it
 * never holds a full card number, a CVV or the order's key, and the names of its fields must not change.
 */
export interface Payment {
  /** Decides how the result is shown, even if the player has the other kind of wallet by then. */
  flow: PaymentFlow;
  /** The deposit: its amount, offer and method. */
  facts: DepositDraft;
  /** The balance before the payment. */
  money?: Money;
  /** The payment covers what the player is short of for a game. */
  isDeltaAmountFlow: boolean;
  /** The player's id at the payment service. */
  customerId?: string;
  deviceId?: string;
  /** The app continues this earlier payment, for which the player is no longer waiting. */
  isResumed?: boolean;
  /** If the card can be stored as a token, the player is asked about that before it is charged. */
  asksHowToKeepCard: boolean;
  /** The payment method, as named in analytics. */
  method: PayAnalyticsFields;
  times: PaymentTimes;
  /** The masked request to the payment SDK, for the logs. */
  sent?: { requestId: string; payload: object };
  /** The analytics properties sent for the result. */
  reported?: object;
}

/** The state of the payment. There is only one at a time in the whole app. */
export type PaymentRun =
  | { state: 'idle' }
  /** The order is being created. */
  | { state: 'ordering'; payment: Payment }
  /** The player is choosing whether to store the card as a token. */
  | { state: 'choosingCardStorage'; payment: Payment }
  /** The order was passed to the payment SDK. Once its page is open, add cash shows no spinner. */
  | { state: 'paying'; payment: Payment; orderId: string; isPageOpen: boolean }
  /** The SDK has not reported a charge, so the server is asked whether money was taken. */
  | { state: 'checking'; payment: Payment; orderId: string }
  /** The money was taken, and the receipt is loading. Once it is shown, the state is `paid`. */
  | { state: 'charged'; payment: Payment; orderId: string }
  | { state: 'paid'; payment: Payment; orderDetails: OrderDetails }
  /** No money has arrived. `isPending`: the bank is still processing it, so the player should not pay again. */
  | { state: 'failed'; payment: Payment; orderId: string; message: string; isPending: boolean }
  /** No order was created. `isOutdated`: the server no longer accepts orders from this screen, which has to close. */
  | { state: 'refused'; message: string; isOutdated?: boolean };

export type PaymentUpdate =
  | { type: 'pressed'; payment: Payment }
  | { type: 'cardStorageAsked' }
  /** The order was created and passed to the payment SDK. */
  | { type: 'handedOver'; orderId: string }
  | { type: 'pageLoading' | 'pageOpened' }
  /** The SDK has reported a failure, an unclear result or nothing at all. */
  | { type: 'chargeUnconfirmed' }
  | { type: 'charged' }
  | { type: 'receiptLoaded'; orderDetails: OrderDetails }
  | { type: 'failed'; message: string; isPending: boolean }
  | { type: 'refused'; message: string; isOutdated?: boolean }
  /** The player has gone back, closed the screen or seen the result. */
  | { type: 'closed' };

export const IDLE: PaymentRun = { state: 'idle' };

/** Whether a payment is going on, so that no other may start. */
export const isRunning = ({ state }: PaymentRun) =>
  state === 'ordering' ||
  state === 'choosingCardStorage' ||
  state === 'paying' ||
  state === 'checking' ||
  state === 'charged';

/** Whether the payment SDK doesn't have the order yet. Nothing can be charged without it. */
export const canBeDropped = ({ state }: PaymentRun) => state === 'ordering' || state === 'choosingCardStorage';

/** Whether the pay buttons show a spinner. */
export const isPaymentStarted = (run: PaymentRun) => isRunning(run) && !(run.state === 'paying' && run.isPageOpen);

/** Whether the SDK has opened its page or reported a result. Then the typed card details are no longer needed. */
export const hasSdkTakenOver = (run: PaymentRun) => 'orderId' in run && (run.state !== 'paying' || run.isPageOpen);

/** Returns the id of the payment's order, if there is one. */
export const orderIdOf = (run: PaymentRun): string | undefined =>
  run.state === 'paid' ? run.orderDetails.orderId : 'orderId' in run ? run.orderId : undefined;

/** In these states the SDK can still report a charge late. */
export const isCheckingOrFailed = (run: PaymentRun): run is PaymentRun & { state: 'checking' | 'failed' } =>
  run.state === 'checking' || run.state === 'failed';

/** Returns the next state. Ignores updates that do not fit the current one, as they are late or repeated. */
export function nextRun(run: PaymentRun, update: PaymentUpdate): PaymentRun {
  switch (update.type) {
    case 'pressed':
      return isRunning(run) ? run : { state: 'ordering', payment: update.payment };
    case 'cardStorageAsked':
      return run.state === 'ordering' ? { state: 'choosingCardStorage', payment: run.payment } : run;
    case 'handedOver':
      if (run.state !== 'ordering' && run.state !== 'choosingCardStorage') return run;
      return { state: 'paying', payment: run.payment, orderId: update.orderId, isPageOpen: false };
    case 'pageLoading':
    case 'pageOpened':
      return run.state === 'paying' ? { ...run, isPageOpen: update.type === 'pageOpened' } : run;
    case 'chargeUnconfirmed':
      return run.state === 'paying' ? { state: 'checking', payment: run.payment, orderId: run.orderId } : run;
    case 'charged':
      if (run.state !== 'paying' && !isCheckingOrFailed(run)) return run;
      return { state: 'charged', payment: run.payment, orderId: run.orderId };
    case 'receiptLoaded':
      return run.state === 'charged' ? { state: 'paid', payment: run.payment, orderDetails: update.orderDetails } : run;
    case 'failed':
      // A payment that was shown as pending can still fail.
      if (run.state !== 'paying' && run.state !== 'checking' && !(run.state === 'failed' && run.isPending)) return run;
      return {
        state: 'failed',
        payment: run.payment,
        orderId: run.orderId,
        message: update.message,
        isPending: update.isPending,
      };
    case 'refused':
      if (run.state !== 'ordering' && run.state !== 'choosingCardStorage') return run;
      return { state: 'refused', message: update.message, isOutdated: update.isOutdated };
    case 'closed':
      // Money may be on its way, so the payment continues until its result is known.
      return run.state === 'paying' || run.state === 'checking' || run.state === 'charged' ? run : IDLE;
  }
}
