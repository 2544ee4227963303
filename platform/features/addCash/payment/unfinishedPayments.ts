import { isInForeground, onAppState } from '@/device/appState';
import { LONG_MS, onMessages, shownMessages, showToast } from '@/device/messages';
import { runUnlessBusy } from '@/device/windowTask';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { mayInterrupt, onInterruptible } from '@/platform/core/dialogs/mayInterrupt';
import { currentRoute } from '@/platform/core/navigation';
import { refreshMoney } from '@/platform/core/profile/money';
import { WithdrawCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type UnfinishedPayment } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { wait } from '@/platform/core/utils/wait';
import { textsOf } from '@/platform/i18n/languagesJson';
import { currentPayment, isAddCashOpen, updatePayment } from './currentPayment';
import { anyOrder, fetchOrder } from './fetchOrder';
import { PAYMENT_STATUS } from './paymentConstants';
import { orderIdOf, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, receiptStatusOf } from './receipt';
import { completePayment, isMissingClassicOrder, recordDeposit, resumePayment, trackFailure } from './settlePayment';

// Every payment is stored on the device until the player has seen its result. This module finds out how the stored ones
// ended, for example if the app was closed meanwhile, and shows that in add cash if it is open, otherwise as a message.

/** The time between two checks grows with the age of the newest payment. */
const MIN_INTERVAL_MS = 4_000;
const MAX_INTERVAL_MS = 60_000;
/** Older payments are forgotten: the bank has long refunded the money. */
const MAX_AGE_MS = 30 * 24 * 3_600_000;
/** The pause between the messages of two payments, which look alike if the amounts are the same. */
const MESSAGE_PAUSE_MS = 1_000;

const text = textsOf('addCash');

let checkNow = () => {};
// A message may be possible again when a payment, a receipt or a match is over, or when the player returns to the app.
onInterruptible(() => checkNow());
onAppState(() => checkNow());

/** Identifies the loop of `watchPayments` that is running. A logout ends it. */
let currentWatch: object | undefined;
/** A message about a payment is on screen, or has only just disappeared. */
let isMessageShown = false;
atLogout(() => {
  currentWatch = undefined;
  isMessageShown = false;
});

/** Checks the stored payments regularly until the user signs out. Calling it again checks them immediately. */
export async function watchPayments() {
  if (currentWatch) return checkNow();
  const thisWatch = {};
  currentWatch = thisWatch;
  while (currentWatch === thisWatch) {
    const requestedCheck = new Promise<void>((resolve) => {
      checkNow = resolve;
    });
    const intervalMs = isInForeground() ? await checkAll() : MAX_INTERVAL_MS;
    await Promise.race([requestedCheck, wait(intervalMs)]);
  }
}

const isOwn = ({ payment }: UnfinishedPayment<Payment>) => payment.times.userId === platformState().authStore.userId;

/** Checks all payments in parallel. Returns the time until the next check. */
async function checkAll(): Promise<number> {
  const payments = (await AsyncStorageProvider.getUnfinishedPayments<Payment>()).filter(isOwn);
  await Promise.all(payments.map((stored) => checkPayment(stored).catch((error) => reportError(error, 'payment'))));
  // Infinite if there are no payments.
  const newestAgeMs = Date.now() - Math.max(...payments.map(({ payment }) => payment.times.start));
  return Math.min(Math.max(newestAgeMs / 10, MIN_INTERVAL_MS), MAX_INTERVAL_MS);
}

/** Leaves payments alone that this window or another one is handling, except for an open failure notice. */
async function checkPayment(stored: UnfinishedPayment<Payment>) {
  const run = currentPayment.get();
  if (orderIdOf(run) !== stored.orderId) await runUnlessBusy(`payment ${stored.orderId}`, () => followUp(stored));
  else if (run.state === 'failed') await updateNotice(run);
}

/** Replaces an open "failed" or "pending" notice if the payment has ended differently meanwhile. */
async function updateNotice(run: PaymentRun & { state: 'failed' }) {
  const { order } = await fetchOrder(run.orderId, anyOrder);
  if (!order || currentPayment.get() !== run) return;
  if (isPaid(order)) await completePayment(run.payment, run.orderId, order);
  else if (receiptStatusOf(order) === 'failed')
    updatePayment({ type: 'failed', message: order.failureReason ?? text('paymentPendingMsg'), isPending: false });
}

/** Whether another screen covers add cash, such as a form for KYC. A receipt would open over that screen. */
const isAddCashCovered = () => isAddCashOpen() && (currentRoute() ?? 'AddCash') !== 'AddCash';

const WITHDRAWAL_SCREENS: readonly (string | undefined)[] = Object.values(WithdrawCashRoutes).map(
  ({ mobileRoute }) => mobileRoute,
);

/**
 * Whether the player can be told about a payment now: not while they are away, playing or paying, nor during a
 * withdrawal, which the message would seem to be about. After an update that is required, the new app shows it.
 */
const canNotify = () =>
  isInForeground() &&
  !isAddCashCovered() &&
  currentPayment.get().state === 'idle' &&
  mayInterrupt({ ignoring: 'payment' }) &&
  !WITHDRAWAL_SCREENS.includes(currentRoute()) &&
  !platformState().splashStore.serverAppUpdate.showServerUpdate &&
  !isMessageShown;

/** Shows the message. The next payment has to wait until it has disappeared. */
function showMessage(message: string) {
  isMessageShown = true;
  showToast(message, { durationMs: LONG_MS });
  const stop = onMessages(() => {
    if (shownMessages().toasts.some((toast) => toast.text === message)) return;
    stop();
    setTimeout(() => {
      isMessageShown = false;
      checkNow();
    }, MESSAGE_PAUSE_MS);
  });
}

/** Finds out how a stored payment ended, notifies the player if that is news, and forgets settled payments. */
async function followUp(stored: UnfinishedPayment<Payment>) {
  const { orderId, payment, isCharged, isClosed: hasSeenResult, isFailureRead } = stored;
  if (!hasSeenResult && isAddCashOpen() && canNotify()) return void resumePayment(stored);
  // Right after the payment, the bank's confirmation may still be on its way to the server, so wait for it.
  const { order, isMissing } = await fetchOrder(orderId, hasSeenResult ? anyOrder : isPaid);
  const isNeverRecorded = isMissingClassicOrder(payment, isMissing);
  const hasMoneyArrived = order ? isPaid(order) : isNeverRecorded && isCharged === true;
  if (hasMoneyArrived) void refreshMoney();
  // An open receipt may have shown the result meanwhile.
  if (!(await AsyncStorageProvider.isPaymentUnfinished(orderId)) || !isOwn(stored) || !canNotify()) return;
  // A player who misses a short message in add cash would pay again.
  if (hasMoneyArrived && isAddCashOpen()) return void resumePayment(stored, order ?? { status: PAYMENT_STATUS.PAID });

  // If the bank has taken the money, an unpaid order is only out of date.
  const hasFailed = order !== undefined && receiptStatusOf(order) === 'failed' && !isCharged;
  const isTooOld = Date.now() - payment.times.start > MAX_AGE_MS;
  const isSettled = hasMoneyArrived || hasFailed || (isNeverRecorded && hasSeenResult) || isTooOld;
  // A payment that is still pending is reported once, and again when it has ended.
  const isPendingUnseen = order !== undefined && !hasSeenResult && !isCharged;
  const shouldNotify = hasMoneyArrived || (hasFailed && !isFailureRead) || isPendingUnseen;
  if (isSettled) void AsyncStorageProvider.forgetUnfinishedPayment(orderId);
  else if (shouldNotify) void AsyncStorageProvider.keepUnfinishedPayment({ ...stored, isClosed: true });
  if (!shouldNotify) return;

  const message = text(hasMoneyArrived ? 'paidUnseen' : hasFailed ? 'failedUnseen' : 'unpaidUnseen');
  showMessage(stringFormatting(message, [payment.facts.amount]));
  if (!hasMoneyArrived) return trackFailure(payment, { paymentStatus: 'PaymentFailed', orderId });
  // If the SDK has reported the charge, the deposit was recorded then.
  if (!isCharged) recordDeposit(payment, orderId, { isOrderPaid: true });
}
