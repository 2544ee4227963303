import { paymentSdk } from '@/device/paymentSdk';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getAddCashBannerConfigJSON } from '@/platform/core/settings/settingsActions';
import type { UnfinishedPayment } from '@/platform/core/storage';
import { roundTo2 } from '@/platform/core/utils/amounts';
import { wait } from '@/platform/core/utils/wait';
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
import { currentPayment, isCurrent, updatePayment } from './currentPayment';
import { findOrder } from './fetchOrder';
import { ECResponse, PAYMENT_STATUS } from './paymentConstants';
import { logPaymentError } from './paymentLogs';
import { isUnsettled, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, mergeOrder, nameOfChoice, receiptStatusOf } from './receipt';
import { type FailureMessage, type SdkEvent, sdkResultOf } from './sdkResult';

/** A deposit may move the player to another experiment group, but a little later. */
const EXPERIMENT_DELAY_MS = 2_000;

/** How long to wait for a silent server. Reporting a failure too early would make the player pay again. */
const OUTCOME_TIMEOUT_MS = 180_000;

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
  if (event.event === 'show_loader') return updatePayment({ type: 'pageLoads' });
  if (event.event === 'hide_loader') {
    if (run.state === 'paying') run.payment.times.juspaySdkStarted = Date.now();
    return updatePayment({ type: 'pageOpened' });
  }
  // The core handles the start of the SDK and its list of apps.
  if (event.event === 'initiate_result' || payload?.availableApps) return;
  if (event.event !== 'process_result' && !error) return;

  if (run.state === 'paying' && (payload?.orderId ?? run.orderId) === run.orderId) return onSdkResult(event, run);
  // The payment was given up but has gone through. A player who believes that it failed would pay again.
  if (isUnsettled(run) && payload?.orderId === run.orderId && reportSdkResult(event, run).outcome === 'charged') {
    void completePayment(run.payment, run.orderId);
  }
  // An earlier payment has ended, so the balance may have changed.
  else if (payload?.orderId) void refreshMoney();
}

/** Sends the SDK's result to the logs and to analytics, even if it arrives late. */
function reportSdkResult(event: SdkEvent, { payment, orderId }: { payment: Payment; orderId: string }) {
  const { status, bankErrorMessage } = event.payload ?? {};
  const { times, facts: deposit, method, sent } = payment;
  times.end = Date.now();
  times.juspayErrorCode = event.error ? event.errorCode : undefined;
  const result = sdkResultOf(event);
  times.isSuccess = result.outcome === 'charged';
  const isResult = event.event === 'process_result';
  const key = isResult ? 'PAYMENT_LOG' : 'PAYMENT_FAILED';
  logPaymentError({ key, ...times, status, orderId, bankErrorMessage, request: sent?.payload }, deposit.entry);
  if (isResult && event.payload)
    trackPaymentSdkResult(deposit, method, times, { requestId: sent?.requestId, orderId, reason: status });
  return result;
}

function onSdkResult(event: SdkEvent, run: PaymentRun & { state: 'paying' }) {
  const result = reportSdkResult(event, run);
  const { payment, orderId } = run;
  const bankErrorMessage = event.payload?.bankErrorMessage;
  if (result.outcome === 'charged') return void completePayment(payment, orderId);
  // The money may have arrived another way while the page was open, such as a request approved in the payment app.
  if (result.outcome === 'failed')
    void resolveOutcome({ paymentStatus: result.paymentStatus, bankErrorMessage }, result.message);
  else void resolveOutcome({ paymentStatus: 'PaymentFailed', bankErrorMessage });
}

/**
 * Only the server knows whether money was taken, so ask it before reporting a failure to the player. `message`: what to
 * show if the SDK has reported a failure.
 */
export async function resolveOutcome(
  failure: FailureDetails,
  message?: FailureMessage,
  isWanted = (_order: OrderDetails) => true,
) {
  const run = currentPayment.get();
  if (run.state !== 'paying') return;
  const { payment, orderId } = run;
  updatePayment({ type: 'answerLost' });
  const { order, isUnknown } = await findOrder(orderId, isWanted, OUTCOME_TIMEOUT_MS);
  // The SDK may have responded meanwhile.
  if (!isCurrent(payment) || currentPayment.get().state !== 'checking') return;
  if (order && isPaid(order)) return completePayment(payment, orderId, order);
  if (message && isMissingClassicOrder(payment, isUnknown)) return failPayment({ ...failure, orderId }, text(message));
  const hasFailed =
    order !== undefined && (receiptStatusOf(order) === 'failed' || order.status === ECResponse.NEW_ORDER);
  // If it has not clearly failed, the bank may still take the money, so don't invite the player to pay again.
  if (hasFailed)
    return failPayment({ ...failure, orderId }, order.failureReason ?? text(message ?? 'paymentPendingMsg'));
  failPayment({ ...failure, orderId }, text('paymentPendingMsg'), true);
}

/** Continues a payment whose result was not shown before the app was closed or the page reloaded. */
export async function reopenPayment({ payment, orderId, isCharged }: UnfinishedPayment<Payment>) {
  updatePayment({ type: 'pressed', payment });
  updatePayment({ type: 'handedOver', orderId });
  // The bank's confirmation may still be on its way to the server.
  if (!isCharged) return resolveOutcome({ paymentStatus: 'PaymentFailed' }, undefined, isPaid);
  updatePayment({ type: 'charged' });
  await showReceipt(payment, orderId);
}

/** The order service may not know classic orders: then the SDK's result counts. */
export const isMissingClassicOrder = ({ flow }: Payment, isUnknown = false) => isUnknown && flow === 'classic';

export function reportFailure(payment: Payment, failure: FailureDetails) {
  if (payment.reported) return;
  const properties = failureProperties(payment.facts, failure);
  payment.reported = properties;
  trackPaymentFailed(properties);
}

export function failPayment(
  failure: FailureDetails,
  message: string,
  isPending = failure.paymentStatus === ECResponse.PENDING,
) {
  const run = currentPayment.get();
  if (!('payment' in run)) return;
  reportFailure(run.payment, failure);
  updatePayment({ type: 'failed', message, isPending });
  void refreshMoney();
}

/** `isKnown`: the server has recorded the payment, so its totals include it, and it must not be counted twice. */
export function reportSuccess(payment: Payment, orderId: string, isKnown: boolean) {
  const { facts: deposit } = payment;
  const properties = successProperties(deposit, orderId);
  payment.reported = properties;
  setTimeout(() => TorvexPlatform.getRefreshAppForType()?.('ADD_CASH_EXP'), EXPERIMENT_DELAY_MS);
  trackPaymentSucceeded(properties);
  TorvexPlatform.getStoreInstance()?.dispatch(getAddCashBannerConfigJSON());
  void addToTotals(Number(deposit.amount));
  if (isKnown) void refreshTotals();
}

export async function completePayment(payment: Payment, orderId: string, known?: OrderDetails) {
  reportSuccess(payment, orderId, known !== undefined);
  updatePayment({ type: 'charged' });
  await showReceipt(payment, orderId, known);
}

async function isCredited({ money: before, facts: deposit }: Payment): Promise<boolean> {
  const now = await refreshMoney();
  const isKnown = before?.state === 'known' && now.state === 'known';
  return isKnown && roundTo2(now.totalBalance - before.totalBalance) >= Number(deposit.amount);
}

/** If the service does not record classic orders, the balance shows the money long before the last retry. */
const findPaidOrder = (payment: Payment, orderId: string) =>
  findOrder(orderId, isPaid, undefined, payment.flow === 'classic' ? () => isCredited(payment) : undefined);

async function showReceipt(payment: Payment, orderId: string, known?: OrderDetails) {
  void refreshMoney();
  const { order, isUnknown } = known ? { order: known } : await findPaidOrder(payment, orderId);
  // The classic receipt shows the new balance, which may only now include the money. Don't wait long for it.
  if (payment.flow === 'classic') await Promise.race([refreshMoney(), wait(BALANCE_TIMEOUT_MS)]);
  const finalOrder = isMissingClassicOrder(payment, isUnknown) ? { status: PAYMENT_STATUS.PAID } : order;
  if (isCurrent(payment))
    updatePayment({ type: 'receiptLoaded', orderDetails: receiptOf(finalOrder, payment, orderId) });
}

/** Fills in what the order lacks with what was known when the player paid. */
function receiptOf(order: OrderDetails | undefined, { facts: deposit }: Payment, orderId: string): OrderDetails {
  const { breakdown: addCashDetails, lastPaymentData: method } = deposit;
  const pressedMethod = method && nameOfChoice(method);
  const receipt = mergeOrder({ orderId, createdAt: Date.now(), addCashDetails, pressedMethod }, order);
  // The bank has taken the money, so an order that does not show it yet is pending, not failed.
  return isPaid(receipt) ? receipt : { ...receipt, status: 'PROCESSING' };
}
