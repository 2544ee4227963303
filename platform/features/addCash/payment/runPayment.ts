import { paymentSdk } from '@/device/paymentSdk';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { holdNotices } from '@/platform/core/dialogs/openNotice';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import { requestWith, setPaymentRunning } from '@/platform/core/payments/paymentRequests';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { atLogout } from '@/platform/core/session/atLogout';
import { getAddCashBannerConfigJSON } from '@/platform/core/settings/splashActions';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { addToTotals } from '../addCashTotals';
import { getOrderDetailsById, initiatePaymentOrder, postUserDeviceInfo, type ServiceReply } from '../calls';
import {
  cardKeepingAnswered,
  type FailureFacts,
  failureProperties,
  orderAnswered,
  paymentEnded,
  paymentFailed,
  paymentStarts,
  paymentSucceeded,
  successProperties,
} from '../events';
import type { OrderDetails, PaymentOrder } from '../records';
import type { PayMethodFields, PaymentRecords, PayRequest, SdkMethodPayload } from './GetJuspayInitiate';
import { PAYMENT_STATUS } from './paymentConstants';
import { paymentEndOf, type SdkEvent } from './paymentEnd';
import { logPaymentError, removeSensitiveContentFromLogs } from './paymentLogs';
import { IDLE, isGivenUp, isRunning, nextRun, type Payment, type PaymentNews, type PaymentRun } from './paymentRun';
import { nameOfChoice, orderDetailsIn } from './receipt';

/** The payment service shows its page, or says why not, within this time. */
const PAGE_PATIENCE_MS = 30_000;
/** Between the questions for an order that is not there yet. */
const ORDER_RETRIES_MS = [1_000, 2_000, 3_000];
/** Nobody looks at a spinner for longer than this when the order service is silent. */
const ORDER_PATIENCE_MS = 10_000;
/** The player's group may change with a deposit, a little later. */
const EXPERIMENT_DELAY_MS = 2_000;

let run: PaymentRun = IDLE;
const watchers = new Set<() => void>();

/** For the screens, which draw it. */
export const currentPayment = {
  get: () => run,
  subscribe(watcher: () => void) {
    watchers.add(watcher);
    return () => void watchers.delete(watcher);
  },
};

function set(next: PaymentRun) {
  if (next === run) return;
  // Without a screen nobody is told how it ended, and the next screen must not open with old news.
  run = watchers.size > 0 || isRunning(next) ? next : IDLE;
  setPaymentRunning(isRunning(run));
  holdNotices('payment', isRunning(run));
  for (const watcher of watchers) watcher();
}

const tell = (news: PaymentNews) => set(nextRun(run, news));

atLogout(() => set(IDLE));

/** Whatever was asked for it before is for nobody once another has begun, or the player has left. */
const isCurrent = (payment: Payment) => 'payment' in run && run.payment === payment;

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

let answerCardQuestion: ((isSecured: boolean) => void) | undefined;
/** "Secure & Pay" or "Skip". */
export const chooseCardKeeping = (isSecured: boolean) => answerCardQuestion?.(isSecured);

/** The screen has closed, or the player has seen how the payment ended. */
export const leavePayment = () => tell({ news: 'left' });

/** One press, one order. The card is in `sdkPayload` alone, which nobody keeps. */
export async function runPayment(payment: Payment, [methodFields, , sdkPayload]: PaymentRecords) {
  // The payment page is gone and has told nothing: the old payment may have gone through.
  if (run.state === 'paying' && run.isPageOpen) return findOut({ paymentStatus: 'PaymentFailed' });
  if (isRunning(run)) return;
  tell({ news: 'pressed', payment });
  const { facts, method, times, customerId } = payment;
  paymentStarts(facts, method);
  if (!customerId || !facts.amount) return refuse(payment, languagesJson.getValue('otp', 'otpTimeout'), sdkPayload);

  const reply = await initiatePaymentOrder(payRequestOf(payment, methodFields));
  times.orderCreation = Date.now();
  if (!isCurrent(payment)) return;
  const { order, refusal } = orderIn(reply);
  orderAnswered(order?.orderId, refusal);
  if (!order) return refuse(payment, refusal, sdkPayload);

  const isAsked = payment.asksHowToKeepCard && methodFields.subMethod === 'CARD' && methodFields.tokenizeSupport;
  if (!isAsked || sdkPayload.tokenize) return handOver(payment, order, sdkPayload);
  tell({ news: 'askedHowToKeepCard' });
  const isSecured = await new Promise<boolean>((resolve) => {
    answerCardQuestion = resolve;
  });
  answerCardQuestion = undefined;
  if (!isCurrent(payment)) return;
  cardKeepingAnswered(isSecured);
  return handOver(payment, order, { ...sdkPayload, tokenize: isSecured, saveToLocker: isSecured });
}

function payRequestOf({ facts, isDeltaAmountFlow }: Payment, methodFields: PayMethodFields): PayRequest {
  return {
    ...methodFields,
    amount: facts.amount,
    udf: '2',
    deltaFlow: isDeltaAmountFlow,
    originalDeltaAmt: 0,
    changedDeltaAmt: isDeltaAmountFlow ? facts.amount : 0,
    offerId: facts.offerId,
    sportType: TorvexPlatform.getAppType(),
    addCashDetails: facts.breakdown ?? {},
  };
}

function orderIn(reply: ApiResult<ServiceReply<PaymentOrder>>): { order?: PaymentOrder; refusal: string } {
  if (!reply.success) return { refusal: reply.errorMessage };
  const { status, data } = reply.body;
  const order = data?.data;
  if (status?.success === true && order?.orderId && order.sessionToken) return { order, refusal: '' };
  return { refusal: order?.errorMessage ?? data?.status?.errorMessage ?? '' };
}

function refuse({ facts, times }: Payment, refusal: string, sdkPayload: SdkMethodPayload) {
  const key = 'PAYMENT_LOG : PAYMENT_INIT_FAILED';
  const request = removeSensitiveContentFromLogs(sdkPayload);
  logPaymentError({ key, failureResponse: refusal, request, ...times }, facts.entry);
  const message = [languagesJson.getValue('addCash', 'paymentInitFailMsg'), refusal].filter(Boolean).join('. ');
  tell({ news: 'refused', message });
}

async function handOver(payment: Payment, order: PaymentOrder, sdkPayload: SdkMethodPayload) {
  const { times, deviceId } = payment;
  const { orderId, returnUrl, sessionToken: clientAuthToken } = order;
  const isReady = await PaymentProvider.whenReady();
  // By now the player may be elsewhere: the payment page must not open over another screen.
  if (!isCurrent(payment)) return;
  times.isInitialised = isReady;
  tell({ news: 'handedOver', orderId });
  if (!isReady) return fail({ paymentStatus: 'PaymentFailed', orderId }, text('paymentInitFailMsg'));

  hearSdk();
  const request = requestWith({ orderId, endUrls: [returnUrl], clientAuthToken, ...sdkPayload });
  times.juspaySdkTriggered = Date.now();
  payment.sent = {
    requestId: request.requestId,
    payload: removeSensitiveContentFromLogs({ orderId, endUrls: [returnUrl], clientAuthToken, ...sdkPayload }),
  };
  void PaymentProvider.process(request);
  if (deviceId) void postUserDeviceInfo({ deviceId, data: { addCashDetails: { juspayOrderId: orderId } } });
  await wait(PAGE_PATIENCE_MS);
  if (isCurrent(payment) && run.state === 'paying' && !run.isPageOpen) {
    await findOut({ paymentStatus: 'PaymentFailed' });
  }
}

const text = textsOf('addCash');

let isHearing = false;
/** From the first payment on: an answer may also come when its screen has long closed. */
function hearSdk() {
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
  if (event.event === 'show_loader') return tell({ news: 'pageLoads' });
  if (event.event === 'hide_loader') {
    if (run.state === 'paying') run.payment.times.juspaySdkStarted = Date.now();
    return tell({ news: 'pageOpened' });
  }
  // The start of the SDK, and its list of apps, are the core's.
  if (event.event === 'initiate_result' || payload?.availableApps) return;
  if (event.event !== 'process_result' && !error) return;

  if (run.state === 'paying' && (payload?.orderId ?? run.orderId) === run.orderId) onPaymentEnd(event, run);
  // It was taken for lost, and has gone through after all: who is told that it failed would pay again.
  else if (isGivenUp(run) && payload?.orderId === run.orderId && paymentEndOf(event).end === 'charged') {
    void succeed(run.payment, payload.orderId);
  }
  // An earlier payment has ended after all.
  else if (payload?.orderId) void refreshMoney();
}

function onPaymentEnd(event: SdkEvent, { payment, orderId }: PaymentRun & { state: 'paying' }) {
  const { status, bankErrorMessage } = event.payload ?? {};
  const { times, facts, method, sent } = payment;
  times.end = Date.now();
  times.juspayErrorCode = event.error ? event.errorCode : undefined;
  const end = paymentEndOf(event);
  times.isSuccess = end.end === 'charged';
  const key = event.event === 'process_result' ? 'PAYMENT_LOG' : 'PAYMENT_FAILED';
  logPaymentError({ key, ...times, status, orderId, bankErrorMessage, request: sent?.payload }, facts.entry);
  paymentEnded(facts, method, times, { requestId: sent?.requestId, orderId, reason: status });

  if (end.end === 'charged') return void succeed(payment, orderId);
  if (end.end === 'unclear') return void findOut({ paymentStatus: 'PaymentFailed', bankErrorMessage });
  fail({ paymentStatus: end.paymentStatus, orderId, bankErrorMessage }, text(end.message));
}

/** An answer that was lost is asked for again, of the server that has the money. */
async function findOut(failure: FailureFacts) {
  if (run.state !== 'paying') return;
  const { payment, orderId } = run;
  tell({ news: 'answerLost' });
  const order = await fetchOrder(orderId, () => true);
  // The payment service may have answered in the meantime.
  if (!isCurrent(payment) || currentPayment.get().state !== 'checking') return;
  if (order?.status === PAYMENT_STATUS.PAID) return succeed(payment, orderId, order);
  // The bank may still take the money: the player hears what happens to it then.
  fail({ ...failure, orderId }, text('paymentPendingMsg'));
}

function fail(failure: FailureFacts, message: string) {
  if (!('payment' in run)) return;
  paymentFailed(failureProperties(run.payment.facts, failure));
  tell({ news: 'failed', message });
  void refreshMoney();
}

async function succeed(payment: Payment, orderId: string, known?: OrderDetails) {
  const { facts } = payment;
  tell({ news: 'charged' });
  setTimeout(() => TorvexPlatform.getRefreshAppForType()?.('ADD_CASH_EXP'), EXPERIMENT_DELAY_MS);
  paymentSucceeded(successProperties(facts, orderId));
  void refreshMoney();
  TorvexPlatform.getStoreInstance()?.dispatch(getAddCashBannerConfigJSON());
  void addToTotals(Number(facts.amount));
  // The player has been called to the table meanwhile, and will see no receipt.
  if (watchers.size === 0)
    showToastMessage(stringFormatting(languagesJson.getValue('addCash', 'paidUnseen'), [facts.amount]));

  const isPaid = ({ status }: OrderDetails) => status === PAYMENT_STATUS.PAID;
  const order = known ?? (await fetchOrder(orderId, isPaid));
  if (!isCurrent(payment)) return;
  tell({ news: 'receiptCame', orderDetails: receiptOf(order, payment, orderId) });
}

/** What the order does not tell is known from the press. */
function receiptOf(order: OrderDetails | undefined, { facts }: Payment, orderId: string): OrderDetails {
  const { breakdown: addCashDetails, lastPaymentData: method } = facts;
  const pressedMethod = method && nameOfChoice(method);
  const receipt = { orderId, createdAt: Date.now(), addCashDetails, pressedMethod, ...order };
  // The bank has taken the money: an order that does not know it yet is on its way, not failed.
  return receipt.status === PAYMENT_STATUS.PAID ? receipt : { ...receipt, status: 'PROCESSING' };
}

/** Asks again until the order is as wanted; the last one known when it is not in time. */
async function fetchOrder(orderId: string, isWanted: (order: OrderDetails) => boolean) {
  let order: OrderDetails | undefined;
  const patience = wait(ORDER_PATIENCE_MS).then(() => 'late' as const);
  for (const delay of [0, ...ORDER_RETRIES_MS]) {
    if (delay > 0) await wait(delay);
    const { isUserLoggedIn } = platformState().authStore;
    if (!isUserLoggedIn) return undefined;
    const reply = await Promise.race([getOrderDetailsById(orderId), patience]);
    if (reply === 'late') return order;
    order = (reply.success && orderDetailsIn(reply.body.data?.data)) || order;
    if (order && isWanted(order)) return order;
  }
  return order;
}
