import { TransactionsRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const Transactions = lazyScreen(async () => (await import('./screens/Transactions')).Transactions);
const TransactionDetailsNew = lazyScreen(
  async () => (await import('./screens/TransactionDetailsNew')).TransactionDetailsNew,
);
/** Exported so that the form for withdrawals can load this screen in advance. */
export const WithdrawalDetails = lazyScreen(
  async () => (await import('./screens/WithdrawalDetails')).WithdrawalDetails,
);
/** The older history. */
const MyTransactionsComponent = lazyScreen(
  async () => (await import('./screens/MyTransactionsComponent')).MyTransactionsComponent,
);
const TransactionReports = lazyScreen(async () => (await import('./screens/TransactionReports')).TransactionReports);

export const getTransactionsStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={TransactionsRoute.ALL_TRANSACTIONS.mobileRoute} component={Transactions} />
    <Screen name={TransactionsRoute.TRANSACTION_DETAILS.mobileRoute} component={TransactionDetailsNew} />
    {/* Without `getId`, a tap in the list could return to the details of another withdrawal, open below the list. */}
    <Screen
      name={TransactionsRoute.WITHDRAWAL_DETAILS.mobileRoute}
      component={WithdrawalDetails}
      getId={({ params }) => String(params?.transactionId ?? params?.data?.transactionId)}
    />
    <Screen name={TransactionsRoute.ALL_TRANSACTIONS_OLD.mobileRoute} component={MyTransactionsComponent} />
    <Screen name={TransactionsRoute.TRANSACTION_REPORTS.mobileRoute} component={TransactionReports} />
  </>
);
