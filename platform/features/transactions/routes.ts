import type { Withdrawal } from '@/platform/core/transactions/txnActions';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `data`: the kind that is shown first. */
      AllTransactions: { data?: 'WITHDRAWAL' | 'REWARDS' } | undefined;
      WithdrawalDetails: { data: Withdrawal; parentRoute?: string };
      /** `source`: where it was opened, for the reports. */
      TdsBreakdown: { source?: string } | undefined;
    }
  }
}
