import type { TransactionTab, TransactionTabConfigs } from '@/platform';

/** Creates a tab with its filters. A filter's `value` is its position in the list. */
const tab = (key: string, value: number, title: string, ...filters: string[]): TransactionTab => ({
  key,
  value,
  title,
  filters: ['All', ...filters].map((label, index) => ({ label, value: index })),
  disabled: false,
});

/** The tabs of the transaction history. */
export const transactionTabConfigs: TransactionTabConfigs = {
  transaction_tabs: [
    tab('ALL', 0, 'All'),
    tab('ADDCASH', 1, 'Add Cash', 'Success', 'Failure', 'Processing'),
    tab('CASHGAMES', 2, 'Cash Games', 'Buy-in', 'Winnings', 'Refund'),
    tab('WITHDRAWAL', 3, 'Withdrawals', 'Success', 'Failure', 'Processing'),
    tab('REWARDS', 4, 'Rewards', 'Earned', 'Expired'),
    tab('TDS', 5, 'TDS'),
    tab('OTHERS', 6, 'Others'),
  ],
};
