import type { WithdrawalId, WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import type { TransactionRecord } from './historyCalls';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `data`: the tab that is wanted. */
      AllTransactions: { data?: string } | undefined;
      /** `isInvoice`: opened among the invoices. */
      TransactionDetails: { data?: TransactionRecord; isInvoice?: boolean } | undefined;
      /** `data`: in place of the id, where the withdrawal is known already. `isPostGst`: made in the newer wallet. */
      WithdrawalDetails:
        | { transactionId?: WithdrawalId; data?: WithdrawalRecord; parentRoute?: string; isPostGst?: boolean }
        | undefined;
      /** `tab`: 1 for the withdrawals. */
      AllTransactionsOld: { tab?: number } | undefined;
      /** `userEmailId`: where the report goes, as the player reads it. */
      TransactionReports: { userEmailId?: string } | undefined;
    }
  }
}
