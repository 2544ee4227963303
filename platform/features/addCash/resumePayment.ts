import { isTaskRunning } from '@/device/windowTask';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { wait } from '@/platform/core/utils/wait';
import type { Payment } from './payment/paymentRun';

/** Two payments that are told of at once: the message of the first is read before the next one takes its place. */
const READ_MS = 3_000;

/**
 * The app was closed, or its page loaded anew, before the end of a payment was known: the server is asked for it. Only one
 * can be told of at a time; another waits until add cash, or the app, is opened again.
 */
export async function resumePayment() {
  let isTelling = false;
  for (const unfinished of await AsyncStorageProvider.getUnfinishedPayments<Payment>()) {
    // Another window may be at the bank with it.
    if (await isTaskRunning(`payment ${unfinished.orderId}`)) continue;
    if (isTelling) await wait(READ_MS);
    // One that the player knows of is told of only when its money has come.
    isTelling = !unfinished.isLate;
    const { findOutEarlier } = await import('./payment/settlePayment');
    await findOutEarlier(unfinished);
  }
}
