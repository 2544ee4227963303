import type { Money } from '@/platform/core/profile/money';
import type { AddCashFacts } from '../addCashFacts';
import type { OrderDetails, PaymentFlow } from '../records';
import type { PayAnalyticsFields } from './GetJuspayInitiate';
import type { PaymentTimes } from './paymentLogs';

/** What is paid, as it stood at the press. Neither a card nor the order's key is ever in it. */
export interface Payment {
  /** Whatever is open when it ends, its result is told as its own add cash tells it. */
  flow: PaymentFlow;
  facts: AddCashFacts;
  /** Before the payment. */
  money?: Money;
  /** Covers what the player lacks for a game. */
  isDeltaAmountFlow: boolean;
  /** How the payment service knows the player. */
  customerId?: string;
  deviceId?: string;
  /** Before a new card is paid with, its owner says how it is to be kept. */
  asksHowToKeepCard: boolean;
  method: PayAnalyticsFields;
  times: PaymentTimes;
  /** What the payment service was sent, masked for the logs. */
  sent?: { requestId: string; payload: object };
  /** What the reports have heard of its end. */
  reported?: object;
}

/** How the payment stands. There is one at a time in the whole app. */
export type PaymentRun =
  | { state: 'idle' }
  /** The order is on its way. */
  | { state: 'ordering'; payment: Payment }
  /** The player says how the new card is to be kept. */
  | { state: 'asking'; payment: Payment }
  /** The payment service has it; once its page is open, nothing is to be waited for here. */
  | { state: 'paying'; payment: Payment; orderId: string; isPageOpen: boolean }
  /** Its answer was lost or tells nothing: the server is asked what became of the money. */
  | { state: 'checking'; payment: Payment; orderId: string }
  /** The money has gone through; the receipt is on its way. */
  | { state: 'charged'; payment: Payment; orderId: string }
  | { state: 'paid'; payment: Payment; orderDetails: OrderDetails }
  /** `isPending`: the bank still works on it, and nobody should pay once more. */
  | { state: 'failed'; payment: Payment; orderId: string; message: string; isPending: boolean }
  /** There is no order. */
  | { state: 'refused'; message: string; isOutdated?: boolean };

export type PaymentNews =
  | { news: 'pressed'; payment: Payment }
  | { news: 'askedHowToKeepCard' }
  | { news: 'handedOver'; orderId: string }
  | { news: 'pageLoads' | 'pageOpened' }
  | { news: 'answerLost' }
  | { news: 'charged' }
  | { news: 'receiptCame'; orderDetails: OrderDetails }
  | { news: 'failed'; message: string; isPending: boolean }
  /** `isOutdated`: this add cash makes no orders any more; it has to be opened anew. */
  | { news: 'refused'; message: string; isOutdated?: boolean }
  /** The screen has closed, or the player has seen how it ended. */
  | { news: 'left' };

export const IDLE: PaymentRun = { state: 'idle' };

/** A press now would begin a second payment beside the first. */
export const isRunning = ({ state }: PaymentRun) =>
  state === 'ordering' || state === 'asking' || state === 'paying' || state === 'checking' || state === 'charged';

/** The pay buttons show that they work. */
export const isPaymentStarted = (run: PaymentRun) => isRunning(run) && !(run.state === 'paying' && run.isPageOpen);

/** The payment service has it; nothing that was typed in for it is needed any more. */
export const isHandedOver = (run: PaymentRun) => 'orderId' in run && (run.state !== 'paying' || run.isPageOpen);

/** The order that it is about, once there is one. */
export const orderIdOf = (run: PaymentRun): string | undefined =>
  run.state === 'paid' ? run.orderDetails.orderId : 'orderId' in run ? run.orderId : undefined;

/** Its end was not told in time, or was told as a failure. */
export const isGivenUp = (run: PaymentRun): run is PaymentRun & { state: 'checking' | 'failed' } =>
  run.state === 'checking' || run.state === 'failed';

/** News that does not fit the state changes nothing: it came late, or twice. */
export function nextRun(run: PaymentRun, news: PaymentNews): PaymentRun {
  switch (news.news) {
    case 'pressed':
      return isRunning(run) ? run : { state: 'ordering', payment: news.payment };
    case 'askedHowToKeepCard':
      return run.state === 'ordering' ? { state: 'asking', payment: run.payment } : run;
    case 'handedOver':
      if (run.state !== 'ordering' && run.state !== 'asking') return run;
      return { state: 'paying', payment: run.payment, orderId: news.orderId, isPageOpen: false };
    case 'pageLoads':
    case 'pageOpened':
      return run.state === 'paying' ? { ...run, isPageOpen: news.news === 'pageOpened' } : run;
    case 'answerLost':
      return run.state === 'paying' ? { state: 'checking', payment: run.payment, orderId: run.orderId } : run;
    case 'charged':
      if (run.state !== 'paying' && !isGivenUp(run)) return run;
      return { state: 'charged', payment: run.payment, orderId: run.orderId };
    case 'receiptCame':
      return run.state === 'charged' ? { state: 'paid', payment: run.payment, orderDetails: news.orderDetails } : run;
    case 'failed':
      if (run.state !== 'paying' && run.state !== 'checking' && !(run.state === 'failed' && run.isPending)) return run;
      return {
        state: 'failed',
        payment: run.payment,
        orderId: run.orderId,
        message: news.message,
        isPending: news.isPending,
      };
    case 'refused':
      if (run.state !== 'ordering' && run.state !== 'asking') return run;
      return { state: 'refused', message: news.message, isOutdated: news.isOutdated };
    case 'left':
      // Money may be on its way: the run goes on until its end is known.
      return run.state === 'paying' || run.state === 'checking' || run.state === 'charged' ? run : IDLE;
  }
}
