import { beginTask } from '@/device/windowTask';
import { whenInterruptible } from '@/platform/core/dialogs/mayInterrupt';
import { refreshMoney } from '@/platform/core/profile/money';
import { atLogout } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { wait } from '@/platform/core/utils/wait';
import type { OrderDetails } from '../records';
import { isCurrent, noteDown } from './currentPayment';
import { fetchOrder } from './fetchOrder';
import type { Payment } from './paymentRun';
import { isPaid, receiptStatusOf } from './receipt';

/** The longer nothing comes, the rarer the questions. */
const SOONEST_MS = 4_000;
const LATEST_MS = 60_000;
/** By then the bank has long given the money back. */
const GIVEN_UP_MS = 30 * 24 * 3_600_000;
/** The message of one payment is read before the next one takes its place. */
const READ_MS = 4_000;

/** Those asked for now, by order; the function lets another window ask. */
const late = new Map<string, () => void>();

/** Its end is told, or there is nothing to tell: nobody hears of it again. */
export function closeLatePayment(orderId: string) {
  const endTask = late.get(orderId);
  if (!endTask) return;
  endTask();
  late.delete(orderId);
  void AsyncStorageProvider.forgetUnfinishedPayment(orderId);
}

/** What was noted down stays, and is asked for when its player is back. */
atLogout(() => {
  for (const endTask of late.values()) endTask();
  late.clear();
});

/** The demanded update stands before every message, and ends this run of the app. */
const isUpdateDemanded = () => platformState().splashStore.serverAppUpdate.showServerUpdate;

let lastTold: Promise<unknown> = Promise.resolve();
/** The player reads the message, and does not take it for the end of another payment. */
function turnToTell(): Promise<void> {
  const turn = lastTold.then(whenInterruptible);
  lastTold = turn.then(() => wait(READ_MS));
  return turn;
}

/**
 * Asks for a payment that the bank still works on until the server knows how it ended, whatever the player does
 * meanwhile. The order once it is paid and can be told of; nothing when there is nothing to tell, or not by this call.
 */
export async function untilPaidLate(
  payment: Payment,
  orderId: string,
  isCharged: boolean,
): Promise<OrderDetails | undefined> {
  if (late.has(orderId)) return undefined;
  const endTask = beginTask(`payment ${orderId}`);
  late.set(orderId, endTask);
  const isAwaited = () => late.get(orderId) === endTask;
  // Below a demanded update nobody has read that it is on its way.
  const isLate = !isUpdateDemanded();
  noteDown({ orderId, isCharged, isLate, payment });
  const begin = Date.now();
  while (isAwaited()) {
    await wait(Math.min(Math.max((Date.now() - begin) / 10, SOONEST_MS), LATEST_MS));
    const order = isAwaited() ? await fetchOrder(orderId, () => true) : undefined;
    if (!isAwaited()) return undefined;
    if (order && isPaid(order)) {
      void refreshMoney();
      // Who still reads that it is on its way sees it arrive.
      if (!isCurrent(payment)) {
        await turnToTell();
        // What is noted down stays, and the updated app tells it.
        if (isUpdateDemanded()) return undefined;
      }
      return isAwaited() ? order : undefined;
    }
    // Once the bank has taken the money, an order that is unpaid only does not know it yet.
    const isOver = !isCharged && order && receiptStatusOf(order) === 'failed';
    if (isOver || Date.now() - payment.times.start > GIVEN_UP_MS) closeLatePayment(orderId);
  }
  return undefined;
}
