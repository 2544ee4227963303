import type { WithdrawalId, WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import type { TransactionRecord } from './historyCalls';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `data`: the key of the tab to open, such as "TDS". */
      AllTransactions: { data?: string } | undefined;
      /** `isInvoice`: opened from the list of invoices. */
      TransactionDetails: { data?: TransactionRecord; isInvoice?: boolean } | undefined;
      /** `data`: the withdrawal, if already known, instead of its id. `isPostGst`: made with the GST wallet. */
      WithdrawalDetails:
        | { transactionId?: WithdrawalId; data?: WithdrawalRecord; parentRoute?: string; isPostGst?: boolean }
        | undefined;
      /** The older history. `tab`: 1 opens the withdrawals. */
      AllTransactionsOld: { tab?: number } | undefined;
      /** `userEmailId`: the address that the report is sent to, for display. */
      TransactionReports: { userEmailId?: string } | undefined;
    }
  }
}
