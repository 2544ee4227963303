import { TdsRoute, TransactionsRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const AllTransactions = lazyScreen(async () => (await import('./AllTransactions')).AllTransactions);
const WithdrawalDetails = lazyScreen(async () => (await import('./WithdrawalDetails')).WithdrawalDetails);
const TdsBreakdown = lazyScreen(async () => (await import('../tax/TdsBreakdown')).TdsBreakdown);

export const getTransactionsStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={TransactionsRoute.ALL_TRANSACTIONS.mobileRoute} component={AllTransactions} />
    <Screen name={TransactionsRoute.WITHDRAWAL_DETAILS.mobileRoute} component={WithdrawalDetails} />
    <Screen name={TdsRoute.TDS_BREAKDOWN.mobileRoute} component={TdsBreakdown} />
  </>
);
