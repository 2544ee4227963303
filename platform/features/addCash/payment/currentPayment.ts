import { beginTask } from '@/device/windowTask';
import { keepUndisturbed } from '@/platform/core/dialogs/mayInterrupt';
import { setPaymentRunning } from '@/platform/core/payments/paymentRequests';
import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider, type UnfinishedPayment } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { watched } from '@/platform/core/store/watched';
import { PAYMENT_STATUS } from './paymentConstants';
import { IDLE, isRunning, nextRun, type Payment, type PaymentNews, type PaymentRun } from './paymentRun';

/** How the app's one payment stands; the screens draw it. `tellPayment` alone changes it. */
export const currentPayment = watched<PaymentRun>(IDLE);

/** The order that is noted down. While it runs here, no other window takes it up. */
let noted: { orderId: string; endTask: () => void } | undefined;

/** Its note stays, since nobody knows yet how it ended. */
function isLeftOpen(next: PaymentRun): boolean {
  // The player has signed out, and hears of it when they are back.
  if (next.state === 'idle') return true;
  if (next.state === 'failed' && next.isPending) return true;
  // The servers have refused this version before they told how it ended: the updated app asks again.
  const { state } = currentPayment.get();
  const isUnknown = state === 'checking' || state === 'charged';
  const isTold = next.state === 'paid' && next.orderDetails.status === PAYMENT_STATUS.PAID;
  return isUnknown && !isTold && platformState().splashStore.serverAppUpdate.showServerUpdate;
}

/** The method may name a UPI id or a wallet's key, which are stored nowhere. */
export function noteDown({ payment, ...unfinished }: UnfinishedPayment<Payment>) {
  const facts = { ...payment.facts, lastPaymentData: undefined };
  void AsyncStorageProvider.keepUnfinishedPayment<Payment>({ ...unfinished, payment: { ...payment, facts } });
}

/** Who closes the app before they have seen how it ended hears of it at the next start. */
function keepUnfinished(run: PaymentRun) {
  if (isRunning(run) && 'orderId' in run) {
    const { orderId, payment, state } = run;
    if (noted?.orderId !== orderId) noted = { orderId, endTask: beginTask(`payment ${orderId}`) };
    noteDown({ orderId, isCharged: state === 'charged', payment });
  } else if (noted) {
    noted.endTask();
    if (!isLeftOpen(run)) void AsyncStorageProvider.forgetUnfinishedPayment(noted.orderId);
    noted = undefined;
  }
}

function change(next: PaymentRun) {
  if (next === currentPayment.get()) return;
  keepUnfinished(next);
  setPaymentRunning(isRunning(next));
  // Without a screen nobody is told how it ended, and the next screen must not open with old news.
  currentPayment.set(currentPayment.isFollowed() || isRunning(next) ? next : IDLE);
  const { state } = currentPayment.get();
  keepUndisturbed('payment', isRunning(next) || state === 'paid' || state === 'failed');
}

export const tellPayment = (news: PaymentNews) => change(nextRun(currentPayment.get(), news));

/** The screen has closed, or the player has seen how the payment ended. */
export const leavePayment = () => tellPayment({ news: 'left' });

atLogout(() => change(IDLE));

/** Whatever was asked for it before is for nobody once another has begun, or the player has left. */
export function isCurrent(payment: Payment): boolean {
  const run = currentPayment.get();
  return 'payment' in run && run.payment === payment;
}
