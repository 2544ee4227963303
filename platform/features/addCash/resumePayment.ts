import { isTaskRunning } from '@/device/windowTask';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { Payment } from './payment/paymentRun';

/** The app was closed, or its page loaded anew, before the end of a payment was known: the server is asked for it. */
export async function resumePayment() {
  const unfinished = await AsyncStorageProvider.getUnfinishedPayment<Payment>();
  // Another window may be at the bank with it.
  if (!unfinished || (await isTaskRunning('payment'))) return;
  const { findOutEarlier } = await import('./payment/settlePayment');
  await findOutEarlier(unfinished);
}
