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
  type FailureFacts,
  failureProperties,
  paymentEnded,
  paymentFailed,
  paymentSucceeded,
  successProperties,
} from '../events';
import type { OrderDetails } from '../records';
import { currentPayment, isCurrent, tellPayment } from './currentPayment';
import { findOrder } from './fetchOrder';
import { ECResponse, PAYMENT_STATUS } from './paymentConstants';
import { type FailureMessage, paymentEndOf, type SdkEvent } from './paymentEnd';
import { logPaymentError } from './paymentLogs';
import { isGivenUp, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, nameOfChoice, receiptStatusOf, withKnown } from './receipt';

/** The player's group may change with a deposit, a little later. */
const EXPERIMENT_DELAY_MS = 2_000;

/** As long as the server is silent, nobody is told that a payment has failed: they would pay once more. */
const SILENCE_PATIENCE_MS = 180_000;

const BALANCE_PATIENCE_MS = 3_000;

const text = textsOf('addCash');

let isHearing = false;
/** From the first payment on: an answer may also come when its screen has long closed. */
export function hearSdk() {
  if (isHearing) return;
  isHearing = true;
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
  if (event.event === 'show_loader') return tellPayment({ news: 'pageLoads' });
  if (event.event === 'hide_loader') {
    if (run.state === 'paying') run.payment.times.juspaySdkStarted = Date.now();
    return tellPayment({ news: 'pageOpened' });
  }
  // The start of the SDK, and its list of apps, are the core's.
  if (event.event === 'initiate_result' || payload?.availableApps) return;
  if (event.event !== 'process_result' && !error) return;

  if (run.state === 'paying' && (payload?.orderId ?? run.orderId) === run.orderId) return onPaymentEnd(event, run);
  // It was taken for lost, and has gone through after all: who is told that it failed would pay again.
  if (isGivenUp(run) && payload?.orderId === run.orderId && reportEnd(event, run).end === 'charged') {
    void succeed(run.payment, run.orderId);
  }
  // An earlier payment has ended after all.
  else if (payload?.orderId) void refreshMoney();
}

/** Tells the logs and reports what the payment service says, also when it says so late. */
function reportEnd(event: SdkEvent, { payment, orderId }: { payment: Payment; orderId: string }) {
  const { status, bankErrorMessage } = event.payload ?? {};
  const { times, facts, method, sent } = payment;
  times.end = Date.now();
  times.juspayErrorCode = event.error ? event.errorCode : undefined;
  const end = paymentEndOf(event);
  times.isSuccess = end.end === 'charged';
  const isResult = event.event === 'process_result';
  const key = isResult ? 'PAYMENT_LOG' : 'PAYMENT_FAILED';
  logPaymentError({ key, ...times, status, orderId, bankErrorMessage, request: sent?.payload }, facts.entry);
  if (isResult && event.payload)
    paymentEnded(facts, method, times, { requestId: sent?.requestId, orderId, reason: status });
  return end;
}

function onPaymentEnd(event: SdkEvent, run: PaymentRun & { state: 'paying' }) {
  const end = reportEnd(event, run);
  const { payment, orderId } = run;
  const bankErrorMessage = event.payload?.bankErrorMessage;
  if (end.end === 'charged') return void succeed(payment, orderId);
  // The money may have come another way while the page was open, as by a request in the payment app.
  if (end.end === 'failed') void findOut({ paymentStatus: end.paymentStatus, bankErrorMessage }, end.message);
  else void findOut({ paymentStatus: 'PaymentFailed', bankErrorMessage });
}

/**
 * Only the server that has the money knows whether there is none: it is asked before anybody hears that a payment has
 * failed. `message`: what the player is told then, where the payment service has said that it failed.
 */
export async function findOut(
  failure: FailureFacts,
  message?: FailureMessage,
  isWanted = (_order: OrderDetails) => true,
) {
  const run = currentPayment.get();
  if (run.state !== 'paying') return;
  const { payment, orderId } = run;
  tellPayment({ news: 'answerLost' });
  const { order, isUnknown } = await findOrder(orderId, isWanted, SILENCE_PATIENCE_MS);
  // The payment service may have answered in the meantime.
  if (!isCurrent(payment) || currentPayment.get().state !== 'checking') return;
  if (order && isPaid(order)) return succeed(payment, orderId, order);
  if (message && hasNoRecord(payment, isUnknown)) return fail({ ...failure, orderId }, text(message));
  const hasFailed =
    order !== undefined && (receiptStatusOf(order) === 'failed' || order.status === ECResponse.NEW_ORDER);
  // Otherwise the bank may still take the money: nobody is invited to pay once more.
  if (hasFailed) return fail({ ...failure, orderId }, order.failureReason ?? text(message ?? 'paymentPendingMsg'));
  fail({ ...failure, orderId }, text('paymentPendingMsg'), true);
}

/** How it has ended was not told before the app was closed, or its page loaded anew: add cash tells it now. */
export async function reopenPayment({ payment, orderId, isCharged }: UnfinishedPayment<Payment>) {
  tellPayment({ news: 'pressed', payment });
  tellPayment({ news: 'handedOver', orderId });
  // The bank's word may be on its way to the server.
  if (!isCharged) return findOut({ paymentStatus: 'PaymentFailed' }, undefined, isPaid);
  tellPayment({ news: 'charged' });
  await showReceipt(payment, orderId);
}

/** Classic orders need not be known where the newer ones are kept: then the payment service's word counts. */
export const hasNoRecord = ({ flow }: Payment, isUnknown = false) => isUnknown && flow === 'classic';

export function reportFailure(payment: Payment, failure: FailureFacts) {
  if (payment.reported) return;
  const properties = failureProperties(payment.facts, failure);
  payment.reported = properties;
  paymentFailed(properties);
}

export function fail(failure: FailureFacts, message: string, isPending = failure.paymentStatus === ECResponse.PENDING) {
  const run = currentPayment.get();
  if (!('payment' in run)) return;
  reportFailure(run.payment, failure);
  tellPayment({ news: 'failed', message, isPending });
  void refreshMoney();
}

/** `isKnown`: the server has told of the money. Its totals have it too, and it must not count twice. */
export function reportSuccess(payment: Payment, orderId: string, isKnown: boolean) {
  const { facts } = payment;
  const properties = successProperties(facts, orderId);
  payment.reported = properties;
  setTimeout(() => TorvexPlatform.getRefreshAppForType()?.('ADD_CASH_EXP'), EXPERIMENT_DELAY_MS);
  paymentSucceeded(properties);
  TorvexPlatform.getStoreInstance()?.dispatch(getAddCashBannerConfigJSON());
  void addToTotals(Number(facts.amount));
  if (isKnown) void refreshTotals();
}

export async function succeed(payment: Payment, orderId: string, known?: OrderDetails) {
  reportSuccess(payment, orderId, known !== undefined);
  tellPayment({ news: 'charged' });
  await showReceipt(payment, orderId, known);
}

async function isCredited({ money: before, facts }: Payment): Promise<boolean> {
  const now = await refreshMoney();
  const isKnown = before?.state === 'known' && now.state === 'known';
  return isKnown && roundTo2(now.totalBalance - before.totalBalance) >= Number(facts.amount);
}

/** Where nobody knows of classic orders, the balance has their money long before the last question for one. */
const findPaidOrder = (payment: Payment, orderId: string) =>
  findOrder(orderId, isPaid, undefined, payment.flow === 'classic' ? () => isCredited(payment) : undefined);

async function showReceipt(payment: Payment, orderId: string, known?: OrderDetails) {
  void refreshMoney();
  const { order, isUnknown } = known ? { order: known } : await findPaidOrder(payment, orderId);
  // The classic receipt tells the new balance, which may have the money only now; but nobody waits long for it.
  if (payment.flow === 'classic') await Promise.race([refreshMoney(), wait(BALANCE_PATIENCE_MS)]);
  const told = hasNoRecord(payment, isUnknown) ? { status: PAYMENT_STATUS.PAID } : order;
  if (isCurrent(payment)) tellPayment({ news: 'receiptCame', orderDetails: receiptOf(told, payment, orderId) });
}

/** What the order does not tell is known from the press. */
function receiptOf(order: OrderDetails | undefined, { facts }: Payment, orderId: string): OrderDetails {
  const { breakdown: addCashDetails, lastPaymentData: method } = facts;
  const pressedMethod = method && nameOfChoice(method);
  const receipt = withKnown({ orderId, createdAt: Date.now(), addCashDetails, pressedMethod }, order);
  // The bank has taken the money: an order that does not know it yet is on its way, not failed.
  return isPaid(receipt) ? receipt : { ...receipt, status: 'PROCESSING' };
}
