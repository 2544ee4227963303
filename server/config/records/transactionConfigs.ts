/**
 * The record "transaction_configs": the periods for which players can request a statement. `id` is the number of months.
 * In July, the last tax year began more than a year ago, so the longest period is two years.
 */
export const transactionConfigs = {
  txn_download_duration: [
    { id: 1, text: 'Last 1 month' },
    { id: 3, text: 'Last 3 months' },
    { id: 6, text: 'Last 6 months' },
    { id: 12, text: 'Last 1 year' },
    { id: 24, text: 'Last 2 years' },
  ],
};
