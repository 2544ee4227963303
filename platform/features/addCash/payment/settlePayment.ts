import { paymentSdk } from '@/device/paymentSdk';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getAddCashBannerConfigJSON } from '@/platform/core/settings/settingsActions';
import type { UnfinishedPayment } from '@/platform/core/storage';
import { roundTo2 } from '@/platform/core/utils/amounts';
import { wait } from '@/platform/core/utils/wait';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { textsOf } from '@/platform/i18n/languagesJson';
import { addToTotals, refreshTotals } from '../addCashTotals';
import {
  type FailureDetails,
  failureProperties,
  successProperties,
  trackPaymentFailed,
  trackPaymentSdkResult,
  trackPaymentSucceeded,
} from '../events';
import type { OrderDetails } from '../records';
import { endAttempt } from './attempt';
import { currentPayment, isCurrent, updatePayment } from './currentPayment';
import { anyOrder, fetchOrder } from './fetchOrder';
import { ECResponse, PAYMENT_STATUS } from './paymentConstants';
import { logPaymentError } from './paymentLogs';
import { isCheckingOrFailed, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, mergeOrder, nameOfChoice, receiptStatusOf } from './receipt';
import { type FailureMessage, type SdkEvent, sdkResultOf } from './sdkResult';

// Finds out how a payment ended that `runPayment` has passed to the payment SDK. If the SDK reports anything but a
// charge, `checkWithServer` asks the server, because the money may have been taken all the same.

/** A deposit may move the player to another group of an A/B test. The server needs a moment for that. */
const EXPERIMENT_DELAY_MS = 2_000;

/** How long to wait for a silent server. Reporting a failure too early would make the player pay again. */
const CHECK_TIMEOUT_MS = 180_000;

/** How long a player who has paid waits for the receipt. It is then shown without the order's details. */
const RECEIPT_TIMEOUT_MS = 10_000;
const BALANCE_TIMEOUT_MS = 3_000;

const text = textsOf('addCash');

let isListening = false;
/** Listens from the first payment on, as a result may arrive long after its screen was closed. */
export function listenToSdk() {
  if (isListening) return;
  isListening = true;
  paymentSdk.onEvent((event) => {
    try {
      onSdkEvent(JSON.parse(event));
    } catch (error) {
      reportError(error, 'payment');
    }
  });
}

function onSdkEvent(event: SdkEvent) {
  const { payload, error } = event;
  const run = currentPayment.get();
  if (event.event === 'show_loader') return updatePayment({ type: 'pageLoading' });
  if (event.event === 'hide_loader') {
    if (run.state === 'paying') run.payment.times.juspaySdkStarted = Date.now();
    return updatePayment({ type: 'pageOpened' });
  }
  // Other code handles the start of the SDK and its list of installed apps.
  if (event.event === 'initiate_result' || payload?.availableApps) return;
  if (event.event !== 'process_result' && !error) return;

  // An error without an order id belongs to the current payment.
  if (run.state === 'paying' && (payload?.orderId ?? run.orderId) === run.orderId) return onSdkResult(event, run);
  if (isCheckingOrFailed(run) && payload?.orderId === run.orderId) {
    const { outcome } = logSdkResult(event, run);
    // The payment has gone through after all. A player who believes that it failed would pay again.
    if (outcome === 'charged') return void completePayment(run.payment, run.orderId);
  }
  // An earlier payment may have ended and changed the balance.
  if (payload?.orderId) void refreshMoney();
}

/** Sends the SDK's result to the logs and to analytics, and returns what it means. */
function logSdkResult(event: SdkEvent, { payment, orderId }: { payment: Payment; orderId: string }) {
  const { status, bankErrorMessage } = event.payload ?? {};
  const { times, facts: deposit, method, sent } = payment;
  times.end = Date.now();
  times.juspayErrorCode = event.error ? event.errorCode : undefined;
  const result = sdkResultOf(event);
  times.isSuccess = result.outcome === 'charged';
  const isResult = event.event === 'process_result';
  const payload = { status, orderId, bankErrorMessage };
  const log = isResult
    ? { key: 'PAYMENT_LOG', response: payload }
    : { key: 'PAYMENT_FAILED', event: event.event, error: event.error, errorCode: event.errorCode, payload };
  logPaymentError({ ...times, ...log, request: sent?.payload }, deposit.entry);
  if (isResult && event.payload)
    trackPaymentSdkResult(deposit, method, times, { requestId: sent?.requestId, orderId, reason: status });
  return result;
}

function onSdkResult(event: SdkEvent, run: PaymentRun & { state: 'paying' }) {
  const result = logSdkResult(event, run);
  const { payment, orderId } = run;
  const { status, bankErrorMessage } = event.payload ?? {};
  if (result.outcome === 'charged') return void completePayment(payment, orderId);
  // Even after a failure: the player may have approved the payment in the payment app while the page was open.
  if (result.outcome === 'failed')
    void checkWithServer(
      { paymentStatus: result.paymentStatus, status, bankErrorMessage },
      { sdkMessage: result.message },
    );
  else void checkWithServer({ paymentStatus: 'PaymentFailed', status, bankErrorMessage });
}

interface CheckOptions {
  /** Why the SDK says that the payment failed: the key of a text for the player. */
  sdkMessage?: FailureMessage;
  /** Which state of the order to wait for. By default, the first response decides. */
  isExpected?: (order: OrderDetails) => boolean;
}

/** Players who are only told to try another method would pay twice if the money has been debited. */
const failureText = (key: FailureMessage) =>
  key === 'paymentFailMsg' ? `${text(key)} ${text('paymentPendingMsg')}` : text(key);

/** Asks the server whether money was taken, and shows the receipt or a failure. `failure` is for analytics. */
export async function checkWithServer(
  failure: FailureDetails,
  { sdkMessage, isExpected = anyOrder }: CheckOptions = {},
) {
  const run = currentPayment.get();
  if (run.state !== 'paying') return;
  const { payment, orderId } = run;
  updatePayment({ type: 'chargeUnconfirmed' });
  const { order, isMissing } = await fetchOrder(orderId, isExpected, { timeoutMs: CHECK_TIMEOUT_MS });
  // The SDK may have reported a charge meanwhile.
  if (!isCurrent(payment) || currentPayment.get().state !== 'checking') return;
  if (order && isPaid(order)) return completePayment(payment, orderId, order);
  if (sdkMessage && isMissingClassicOrder(payment, isMissing))
    return failPayment({ ...failure, orderId }, failureText(sdkMessage));
  // A new order has not been approved by the player.
  const hasFailed =
    order !== undefined && (receiptStatusOf(order) === 'failed' || order.status === ECResponse.NEW_ORDER);
  // If no reason is known, the "pending" text fits: it says that the payment is not completed.
  if (hasFailed)
    return failPayment({ ...failure, orderId }, order.failureReason ?? failureText(sdkMessage ?? 'paymentPendingMsg'));
  // The bank may still take the money, so don't invite the player to pay again.
  failPayment({ ...failure, orderId }, text('paymentPendingMsg'), { isPending: true });
}

/** Shows in add cash how an earlier payment ended. `paidOrder`: its money is known to have arrived. */
export async function resumePayment(stored: UnfinishedPayment<Payment>, paidOrder?: OrderDetails) {
  const { orderId, isCharged } = stored;
  const payment = { ...stored.payment, isResumed: true };
  // The player may be paying again already: while a new card is checked, there is no other payment yet.
  endAttempt();
  updatePayment({ type: 'pressed', payment });
  updatePayment({ type: 'handedOver', orderId });
  if (!isCharged && paidOrder) return completePayment(payment, orderId, paidOrder);
  // The bank's confirmation may still be on its way to the server.
  if (!isCharged) return checkWithServer({ paymentStatus: 'PaymentFailed' }, { isExpected: isPaid });
  updatePayment({ type: 'charged' });
  await showReceipt(payment, orderId, paidOrder);
}

/** The order service may not record payments with the classic wallet. Then the SDK's result counts. */
export const isMissingClassicOrder = ({ flow }: Payment, isMissing = false) => isMissing && flow === 'classic';

export function trackFailure(payment: Payment, failure: FailureDetails) {
  if (payment.reported) return;
  const properties = failureProperties(payment.facts, failure);
  payment.reported = properties;
  trackPaymentFailed(properties);
}

export function failPayment(
  failure: FailureDetails,
  message: string,
  { isPending } = { isPending: failure.paymentStatus === ECResponse.PENDING },
) {
  const run = currentPayment.get();
  if (!('payment' in run)) return;
  trackFailure(run.payment, failure);
  updatePayment({ type: 'failed', message, isPending });
  void refreshMoney();
}

/**
 * Tracks a successful deposit and adds it to the totals that count towards the player's limits. `isOrderPaid`: the
 * server has recorded the payment too, so its totals include it and replace those of the app.
 */
export function recordDeposit(payment: Payment, orderId: string, { isOrderPaid }: { isOrderPaid: boolean }) {
  const { facts: deposit } = payment;
  const properties = successProperties(deposit, orderId);
  payment.reported = properties;
  setTimeout(() => TorvexPlatform.getRefreshAppForType()?.('ADD_CASH_EXP'), EXPERIMENT_DELAY_MS);
  trackPaymentSucceeded(properties);
  TorvexPlatform.getStoreInstance()?.dispatch(getAddCashBannerConfigJSON());
  void Promise.all([addToTotals(Number(deposit.amount)), isOrderPaid && refreshTotals()]).then(
    handleAddCashLimitReachedPopups,
  );
}

export async function completePayment(payment: Payment, orderId: string, paidOrder?: OrderDetails) {
  recordDeposit(payment, orderId, { isOrderPaid: paidOrder !== undefined });
  updatePayment({ type: 'charged' });
  await showReceipt(payment, orderId, paidOrder);
}

/** Whether the balance has grown by at least the amount since the player pressed the button. */
async function isCredited({ money: before, facts: deposit }: Payment): Promise<boolean> {
  const now = await refreshMoney();
  const areBothKnown = before?.state === 'known' && now.state === 'known';
  return areBothKnown && roundTo2(now.totalBalance - before.totalBalance) >= Number(deposit.amount);
}

/** An order of the classic wallet may never be found. Then the balance shows sooner that the money has arrived. */
const fetchPaidOrder = (payment: Payment, orderId: string) =>
  fetchOrder(orderId, isPaid, {
    timeoutMs: RECEIPT_TIMEOUT_MS,
    isCredited: payment.flow === 'classic' ? () => isCredited(payment) : undefined,
  });

async function showReceipt(payment: Payment, orderId: string, paidOrder?: OrderDetails) {
  void refreshMoney();
  const { order, isMissing } = paidOrder ? { order: paidOrder } : await fetchPaidOrder(payment, orderId);
  // The classic receipt shows the new balance, which may only now include the money. Don't wait long for it.
  if (payment.flow === 'classic') await Promise.race([refreshMoney(), wait(BALANCE_TIMEOUT_MS)]);
  const finalOrder = isMissingClassicOrder(payment, isMissing) ? { status: PAYMENT_STATUS.PAID } : order;
  if (isCurrent(payment))
    updatePayment({ type: 'receiptLoaded', orderDetails: receiptOf(finalOrder, payment, orderId) });
}

/** Returns the order for the receipt. What it lacks is filled in with what was known when the player paid. */
function receiptOf(order: OrderDetails | undefined, { facts: deposit }: Payment, orderId: string): OrderDetails {
  const { breakdown: addCashDetails, lastPaymentData: method } = deposit;
  const pressedMethod = method && nameOfChoice(method);
  const receipt = mergeOrder({ orderId, createdAt: Date.now(), addCashDetails, pressedMethod }, order);
  // The bank has taken the money, so an order that does not show it yet is pending, not failed.
  return isPaid(receipt) ? receipt : { ...receipt, status: 'PROCESSING' };
}
