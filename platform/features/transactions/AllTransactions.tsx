import { acceptedBody } from '@/platform/core/http/ApiCall';
import { useFetched } from '@/platform/core/http/useFetched';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { fetchTransactionListAction, type Transaction } from '@/platform/core/transactions/txnActions';
import { getTransactionsList } from '@/platform/core/transactions/txnCalls';
import { getSignedCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { FactRow } from './FactRow';

const SHOWN = 50;

async function fetchNewest() {
  const told = acceptedBody(await getTransactionsList(fetchTransactionListAction(0, SHOWN, false, true)))?.data;
  return Array.isArray(told) ? recordsIn<Transaction>(told) : undefined;
}

const signedAmount = ({ amt, cdt }: Transaction) => getSignedCommaSeparatedNumber(cdt ? Number(amt) : -Number(amt));

/** The newest movements of money. */
export function AllTransactions({ navigation }: ScreenProps<'AllTransactions'>) {
  const { fetched, retry } = useFetched(fetchNewest);
  return (
    <Screen title={languagesJson.getValue('withDrawScreen', 'allTransactions')} onBack={navigation.goBack}>
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
      {fetched.state === 'shown' &&
        fetched.value.map((entry) => {
          const { withdrawalDetail: data } = entry;
          return (
            <FactRow
              key={entry.tx}
              title={String(entry.dsc)}
              text={getFormattedTimeDate(Number(entry.dtEp))}
              value={signedAmount(entry)}
              onPress={data && (() => navigation.navigate('WithdrawalDetails', { data }))}
            />
          );
        })}
    </Screen>
  );
}
