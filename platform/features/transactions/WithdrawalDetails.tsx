import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Screen } from '@/platform/ui/Screen';
import { FactRow } from './FactRow';

/** What has become of one withdrawal. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data } = route.params;
  const { transactionId, amount, createdAt, transactionStatusId } = data;
  return (
    <Screen title={languagesJson.getValue('headerTitle', 'withdrawTxn')} onBack={navigation.goBack}>
      <FactRow title={getWithdrawStatus(Number(transactionStatusId))} value={getCommaSeparatedNumber(Number(amount))} />
      <FactRow title={languagesJson.getValue('tds', 'transactionId')} value={String(transactionId)} />
      <FactRow title={languagesJson.getValue('tds', 'initiatedAt')} value={getFormattedTimeDate(Number(createdAt))} />
    </Screen>
  );
}
