import { AsyncStorageProvider } from '@/platform/core/storage';

/** The code that looks after payments comes only when one is open. Another window may have begun it, so ask now and then. */
export async function watchOpenPayments() {
  const payments = await AsyncStorageProvider.getUnfinishedPayments();
  if (payments.length > 0) void (await import('./payment/openPayments')).watchPayments();
}
