import { isTaskRunning } from '@/device/windowTask';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { Payment } from './payment/paymentRun';

/**
 * The app was closed, or its page loaded anew, before the end of a payment was known: the server is asked for it. Only one
 * can be told of at a time; another waits until add cash, or the app, is opened again.
 */
export async function resumePayment() {
  for (const unfinished of await AsyncStorageProvider.getUnfinishedPayments<Payment>()) {
    // Another window may be at the bank with it.
    if (await isTaskRunning(`payment ${unfinished.orderId}`)) continue;
    const { findOutEarlier } = await import('./payment/settlePayment');
    await findOutEarlier(unfinished);
  }
}
