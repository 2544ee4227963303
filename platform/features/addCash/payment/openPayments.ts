import { isInFront, onAppState } from '@/device/appState';
import { onMessages, shownMessages } from '@/device/messages';
import { unlessBegun } from '@/device/windowTask';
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
import { currentPayment, tellPayment } from './currentPayment';
import { fetchOrder, findOrder } from './fetchOrder';
import { orderIdOf, type Payment, type PaymentRun } from './paymentRun';
import { isPaid, receiptStatusOf } from './receipt';
import { hasNoRecord, reopenPayment, reportFailure, reportSuccess, succeed } from './settlePayment';

// Every payment whose end its player has not read is noted down on the device. Here, and only here, they are looked after,
// whichever window or run of the app has begun them.

/** The longer nothing comes, the rarer the questions. */
const SOONEST_MS = 4_000;
const LATEST_MS = 60_000;
/** By then the bank has long given the money back. */
const GIVEN_UP_MS = 30 * 24 * 3_600_000;
/** Between the message of one payment and the next: two of the same amount say the same. */
const PAUSE_MS = 1_000;

const text = textsOf('addCash');

let wake = () => {};
// A payment, a receipt or a match is over; the player is back.
onInterruptible(() => wake());
onAppState(() => wake());

let watch: object | undefined;
let isMessageRead = true;
atLogout(() => {
  watch = undefined;
  isMessageRead = true;
});

/** From sign-in to logout. Whoever calls it again has them looked after at once. */
export async function watchPayments() {
  if (watch) return wake();
  const own = {};
  watch = own;
  while (watch === own) {
    const woken = new Promise<void>((resolve) => {
      wake = resolve;
    });
    const restMs = isInFront() ? await lookAfterAll() : LATEST_MS;
    await Promise.race([woken, wait(restMs)]);
  }
}

const isOwn = ({ payment }: UnfinishedPayment<Payment>) => payment.times.userId === platformState().authStore.userId;

/** Answers with the time until the next look. None holds up the others. */
async function lookAfterAll(): Promise<number> {
  const notes = (await AsyncStorageProvider.getUnfinishedPayments<Payment>()).filter(isOwn);
  await Promise.all(notes.map((note) => lookAfter(note).catch((error) => reportError(error, 'payment'))));
  const ageMs = Date.now() - Math.max(...notes.map(({ payment }) => payment.times.start));
  return Math.min(Math.max(ageMs / 10, SOONEST_MS), LATEST_MS);
}

async function lookAfter(note: UnfinishedPayment<Payment>) {
  const run = currentPayment.get();
  if (orderIdOf(run) !== note.orderId) await unlessBegun(`payment ${note.orderId}`, () => findEnd(note));
  else if (run.state === 'failed') await followNotice(run);
}

/** Who still reads that it is on its way sees how it ends. */
async function followNotice(run: PaymentRun & { state: 'failed' }) {
  const order = await fetchOrder(run.orderId, () => true);
  if (!order || currentPayment.get() !== run) return;
  if (isPaid(order)) await succeed(run.payment, run.orderId, order);
  else if (receiptStatusOf(order) === 'failed')
    tellPayment({ news: 'failed', message: order.failureReason ?? text('paymentFailMsg'), isPending: false });
}

/** The player sees it, and does not take it for the end of another payment. A demanded update ends this run of the app. */
const mayTell = () =>
  isInFront() &&
  currentPayment.get().state === 'idle' &&
  mayInterrupt('payment') &&
  !platformState().splashStore.serverAppUpdate.showServerUpdate &&
  isMessageRead;

/** The next payment waits until its message has gone. */
function tellOne(message: string) {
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

async function findEnd(note: UnfinishedPayment<Payment>) {
  const { orderId, payment, isCharged, isClosed, isFailureRead } = note;
  if (!isClosed && currentPayment.isFollowed() && mayTell()) return void reopenPayment(note);
  // The bank's word may be on its way to the server.
  const { order, isUnknown } = await findOrder(orderId, isClosed ? () => true : isPaid);
  const isFinal = hasNoRecord(payment, isUnknown);
  const hasCome = order ? isPaid(order) : isFinal && isCharged === true;
  if (hasCome) void refreshMoney();
  // Meanwhile its receipt may have told it.
  if (!(await AsyncStorageProvider.isPaymentUnfinished(orderId)) || !isOwn(note) || !mayTell()) return;

  // Once the bank has taken the money, an order that is unpaid only does not know it yet.
  const hasFailed = order !== undefined && receiptStatusOf(order) === 'failed' && !isCharged;
  const isOver = hasCome || hasFailed || (isFinal && isClosed) || Date.now() - payment.times.start > GIVEN_UP_MS;
  const isNews = hasCome || (hasFailed && !isFailureRead) || (order && !isClosed && !isCharged);
  if (isOver) void AsyncStorageProvider.forgetUnfinishedPayment(orderId);
  else if (isNews) void AsyncStorageProvider.keepUnfinishedPayment({ ...note, isClosed: true });
  if (!isNews) return;

  const key = hasCome ? 'paidUnseen' : hasFailed ? 'failedUnseen' : 'unpaidUnseen';
  tellOne(stringFormatting(text(key), [payment.facts.amount]));
  if (!hasCome) return reportFailure(payment, { paymentStatus: 'PaymentFailed', orderId });
  if (!isCharged) reportSuccess(payment, orderId, true);
}
