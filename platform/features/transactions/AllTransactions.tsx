import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { getCommaSeparatedNumber, getSignedCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { FactRow } from '@/platform/ui/FactRow';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { Tabs } from '@/platform/ui/Tabs';
import type { TransactionCategory, TransactionEntry } from './txnCalls';
import { useTransactions } from './useTransactions';

const TABS: { key: TransactionCategory; title: string }[] = [
  { key: 'ALL', title: 'All' },
  { key: 'WITHDRAWAL', title: 'Withdrawals' },
  { key: 'REWARDS', title: 'Rewards' },
];

/** The movements of money, newest first. */
export function AllTransactions({ route, navigation }: ScreenProps<'AllTransactions'>) {
  // A link may name anything.
  const [shown, show] = useState(TABS.find(({ key }) => key === route.params?.data)?.key ?? 'ALL');
  return (
    <Screen isFixed title={languagesJson.getValue('withDrawScreen', 'allTransactions')} onBack={navigation.goBack}>
      <Tabs tabs={TABS} shown={shown} onShow={show} />
      <TransactionList key={shown} category={shown} />
    </Screen>
  );
}

function TransactionList({ category }: { category: TransactionCategory }) {
  const { entries, isEnd, state, loadMore, retry } = useTransactions(category);
  const { bottom } = useSafeAreaInsets();
  if (state === 'failed' && entries.length === 0) return <ApiFailed onRetry={retry} />;
  if (state === 'shown' && entries.length === 0) {
    return <EmptyPage icon="file-text" title={languagesJson.getValue('myTransactions', 'noTransactionMsg')} />;
  }
  // A list that begins empty does not notice that its first page leaves room for more.
  if (entries.length === 0) {
    return (
      <View aria-busy style={styles.list}>
        <Shimmer width="100%" height={normalize(320)} style={styles.waiting} />
      </View>
    );
  }
  return (
    <FlatList
      data={entries}
      keyExtractor={({ txnId }) => String(txnId)}
      renderItem={({ item }) => <TransactionRow entry={item} />}
      onEndReached={loadMore}
      onEndReachedThreshold={0.2}
      ListFooterComponent={
        <>
          {state === 'failed' && <ApiFailed onRetry={retry} />}
          {state === 'loading' && !isEnd && <Shimmer width="100%" height={normalize(56)} />}
        </>
      }
      contentContainerStyle={[styles.list, { paddingBottom: normalize(16) + bottom }]}
    />
  );
}

/** The type alone says which way the money went; with another one no balance has changed. */
function signed(amount: number, type: string | undefined, withSymbol: boolean) {
  if (type === 'Credit') return getSignedCommaSeparatedNumber(amount, withSymbol);
  if (type === 'Debit') return getSignedCommaSeparatedNumber(-amount, withSymbol);
  return getCommaSeparatedNumber(amount, withSymbol);
}

function TransactionRow({ entry }: { entry: TransactionEntry }) {
  const { txnHeader = '', txnTime, txnType, txnAmount, detailsObj, amountBreakup } = entry;
  const parts = amountBreakup?.data ?? [];
  const isCredits = parts.length === 1 && parts[0]?.type === 'discountCredits';
  const transactionId = detailsObj?.['Withdrawal Id'];
  return (
    <FactRow
      title={txnHeader}
      text={getFormattedTimeDate(txnTime)}
      value={txnAmount === undefined ? undefined : signed(Math.abs(txnAmount), txnType, !isCredits)}
      isCredits={isCredits}
      onPress={
        transactionId === undefined
          ? undefined
          : () => navigate('WithdrawalDetails', { transactionId, parentRoute: 'All Transactions' })
      }
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: normalize(12), paddingHorizontal: normalize(16) },
  waiting: { borderRadius: normalize(16) },
});
