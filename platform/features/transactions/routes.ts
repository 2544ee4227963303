import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import type { TransactionCategory } from './txnCalls';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `data`: the kind that is shown first. */
      AllTransactions: { data?: TransactionCategory } | undefined;
      /** `data`: in place of the id, where the withdrawal is known already. */
      WithdrawalDetails: { transactionId?: number; data?: WithdrawalRecord; parentRoute?: string };
      /** `source`: where it was opened, for the reports. */
      TdsBreakdown: { source?: string } | undefined;
    }
  }
}
