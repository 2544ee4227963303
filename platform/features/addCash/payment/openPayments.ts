import { isInForeground, onAppState } from '@/device/appState';
import { onMessages, shownMessages } from '@/device/messages';
import { runUnlessBusy } from '@/device/windowTask';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { mayInterrupt, onInterruptible } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type UnfinishedPayment } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { wait } from '@/platform/core/utils/wait';
import { textsOf } from '@/platform/i18n/languagesJson';
import { currentPayment, updatePayment } from './currentPayment';
import { fetchOrder, findOrder } from './fetchOrder';
import { orderIdOf, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, receiptStatusOf } from './receipt';
import { completePayment, isMissingClassicOrder, reopenPayment, reportFailure, reportSuccess } from './settlePayment';

// Every payment is stored on the device until the player has seen its result. Only this module follows up on stored
// payments, whichever window or run of the app started them.

/** The time between two checks grows with the age of the newest payment. */
const MIN_INTERVAL_MS = 4_000;
const MAX_INTERVAL_MS = 60_000;
/** Older payments are forgotten: the bank has long refunded the money. */
const MAX_AGE_MS = 30 * 24 * 3_600_000;
/** The pause between the messages of two payments, which look alike if the amounts are the same. */
const PAUSE_MS = 1_000;

const text = textsOf('addCash');

let wake = () => {};
// Check again when a payment, a receipt or a match is over, and when the player returns to the app.
onInterruptible(() => wake());
onAppState(() => wake());

let watch: object | undefined;
let isMessageRead = true;
atLogout(() => {
  watch = undefined;
  isMessageRead = true;
});

/** Checks the stored payments regularly, from sign-in to logout. Calling it again checks them immediately. */
export async function watchPayments() {
  if (watch) return wake();
  const own = {};
  watch = own;
  while (watch === own) {
    const woken = new Promise<void>((resolve) => {
      wake = resolve;
    });
    const restMs = isInForeground() ? await checkAll() : MAX_INTERVAL_MS;
    await Promise.race([woken, wait(restMs)]);
  }
}

const isOwn = ({ payment }: UnfinishedPayment<Payment>) => payment.times.userId === platformState().authStore.userId;

/** Checks all payments in parallel. Returns the time until the next check. */
async function checkAll(): Promise<number> {
  const payments = (await AsyncStorageProvider.getUnfinishedPayments<Payment>()).filter(isOwn);
  await Promise.all(payments.map((stored) => checkPayment(stored).catch((error) => reportError(error, 'payment'))));
  const ageMs = Date.now() - Math.max(...payments.map(({ payment }) => payment.times.start));
  return Math.min(Math.max(ageMs / 10, MIN_INTERVAL_MS), MAX_INTERVAL_MS);
}

async function checkPayment(stored: UnfinishedPayment<Payment>) {
  const run = currentPayment.get();
  if (orderIdOf(run) !== stored.orderId) await runUnlessBusy(`payment ${stored.orderId}`, () => followUp(stored));
  else if (run.state === 'failed') await updateNotice(run);
}

/** Updates an open "pending" notice once the payment has ended. */
async function updateNotice(run: PaymentRun & { state: 'failed' }) {
  const order = await fetchOrder(run.orderId, () => true);
  if (!order || currentPayment.get() !== run) return;
  if (isPaid(order)) await completePayment(run.payment, run.orderId, order);
  else if (receiptStatusOf(order) === 'failed')
    updatePayment({ type: 'failed', message: order.failureReason ?? text('paymentFailMsg'), isPending: false });
}

/**
 * Whether a message can be shown now: not while the player is away or paying, nor while an update is required, as the
 * updated app then shows it.
 */
const canShowMessage = () =>
  isInForeground() &&
  currentPayment.get().state === 'idle' &&
  mayInterrupt('payment') &&
  !platformState().splashStore.serverAppUpdate.showServerUpdate &&
  isMessageRead;

/** Shows the message. The next payment has to wait until it has disappeared. */
function showMessage(message: string) {
  isMessageRead = false;
  showToastMessage(message, true, true);
  const stop = onMessages(() => {
    if (shownMessages().toasts.some((toast) => toast.text === message)) return;
    stop();
    setTimeout(() => {
      isMessageRead = true;
      wake();
    }, PAUSE_MS);
  });
}

async function followUp(stored: UnfinishedPayment<Payment>) {
  const { orderId, payment, isCharged, isClosed, isFailureRead } = stored;
  if (!isClosed && currentPayment.hasSubscribers() && canShowMessage()) return void reopenPayment(stored);
  // The bank's confirmation may still be on its way to the server.
  const { order, isUnknown } = await findOrder(orderId, isClosed ? () => true : isPaid);
  const isFinal = isMissingClassicOrder(payment, isUnknown);
  const hasArrived = order ? isPaid(order) : isFinal && isCharged === true;
  if (hasArrived) void refreshMoney();
  // An open receipt may have shown the result meanwhile.
  if (!(await AsyncStorageProvider.isPaymentUnfinished(orderId)) || !isOwn(stored) || !canShowMessage()) return;

  // If the bank has taken the money, an unpaid order is only out of date.
  const hasFailed = order !== undefined && receiptStatusOf(order) === 'failed' && !isCharged;
  const isOver = hasArrived || hasFailed || (isFinal && isClosed) || Date.now() - payment.times.start > MAX_AGE_MS;
  const shouldNotify = hasArrived || (hasFailed && !isFailureRead) || (order && !isClosed && !isCharged);
  if (isOver) void AsyncStorageProvider.forgetUnfinishedPayment(orderId);
  else if (shouldNotify) void AsyncStorageProvider.keepUnfinishedPayment({ ...stored, isClosed: true });
  if (!shouldNotify) return;

  const key = hasArrived ? 'paidUnseen' : hasFailed ? 'failedUnseen' : 'unpaidUnseen';
  showMessage(stringFormatting(text(key), [payment.facts.amount]));
  if (!hasArrived) return reportFailure(payment, { paymentStatus: 'PaymentFailed', orderId });
  if (!isCharged) reportSuccess(payment, orderId, true);
}
