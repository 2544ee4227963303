import type { TransactionConfigs } from '@/platform';

/** The periods for which players can request a statement by email. `id` is the number of months. */
export const transactionConfigs: TransactionConfigs = {
  txn_download_duration: [
    { id: 1, text: 'Last 1 month' },
    { id: 3, text: 'Last 3 months' },
    { id: 6, text: 'Last 6 months' },
    { id: 12, text: 'Last 1 year' },
  ],
};
