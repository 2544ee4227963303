import { useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { hasScreen, navigate } from '@/platform/core/navigation';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { isIos } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { DropdownFilter } from '@/platform/ui/DropdownFilter';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { Screen } from '@/platform/ui/Screen';
import { Tabs } from '@/platform/ui/Tabs';
import { CoachMark } from '../components/CoachMark';
import { ReportIcon } from '../components/ReportIcon';
import { TaxNotes } from '../components/TaxNotes';
import { TransactionList } from '../components/TransactionList';
import { EMPTY_SLOT, slotName } from '../history';
import { TRANSACTION_CATEGORY } from '../transactionTable';
import { useEmailStatus } from '../useEmailStatus';
import { useTransactions } from '../useTransactions';

const text = textsOf('myTransactions');
const { INVOICE, TDS } = TRANSACTION_CATEGORY;

/** Lists all transactions, by kind and status. */
export function Transactions({ route, navigation }: ScreenProps<'AllTransactions'>) {
  const history = useTransactions(route.params);
  const email = useEmailStatus();
  const [isFilterOpen, setFilterOpen] = useState(false);
  const { tabs, tab, filter } = history;
  const slot = email.isAwaited ? EMPTY_SLOT : history.slot;
  const tabRow = useRef<ScrollView>(null);
  const place = tabs.indexOf(tab);
  useEffect(() => {
    // Scroll so that the tab before the current one stays visible.
    tabRow.current?.scrollTo({ x: Math.max(0, place - 1) * normalize(90), animated: true });
  }, [place]);
  const hasReports = getConfig('tds_config')?.showTdsCertificates && email.emailStatus === EMAIL_STATUS.verified;
  // If the status arrives late, the banner would move the rows under the player's finger, so show it on the next visit.
  const mustVerify = email.emailStatus === EMAIL_STATUS.notVerfied && !email.isLate && hasScreen('AddEmail');
  return (
    <Screen
      hasOwnScroll
      title={text('allTransactions')}
      onBack={navigation.goBack}
      headerEnd={hasReports && <ReportIcon emailId={email.emailId} onPress={email.seen} />}
    >
      {mustVerify && isIos() && (
        <View style={styles.nudge}>
          <EmailNudge />
        </View>
      )}
      <Tabs isScrollable tabs={tabs} shown={tab.key} onShow={history.showTab} scrollRef={tabRow} />
      {history.hasFilter && (
        <View style={styles.filter}>
          <DropdownFilter
            label={tab.title}
            dropdownItems={tab.filters}
            selectedValue={filter}
            onChangeValue={history.showFilter}
            isOpen={isFilterOpen}
            setOpen={setFilterOpen}
          />
        </View>
      )}
      <TransactionList
        key={slotName({ key: tab.key, filter })}
        slot={slot}
        isLoading={history.isLoading}
        isInvoice={tab.key === INVOICE}
        hasOlder={history.hasOlder}
        header={
          <View style={styles.notes}>
            {mustVerify && !isIos() && <EmailNudge />}
            {tab.key === TDS && <TaxNotes hasRows={slot.list.length > 0} />}
          </View>
        }
        loadMore={history.loadMore}
        refresh={async () => {
          void email.look();
          await history.refresh();
        }}
      />
      {email.isNew && <CoachMark onClose={email.seen} />}
    </Screen>
  );
}

const EmailNudge = () => {
  const reports = textsOf('txnsReport');
  return (
    <NudgeBlock
      picture={CdnImages.report}
      title={reports('headerText')}
      body={reports('nudgeBodyText')}
      button={{
        title: reports('nudgeBtnText'),
        onPress: () => navigate('AddEmail', { returnToFlow: 'AllTransactions' }),
      }}
    />
  );
};

const styles = StyleSheet.create({
  nudge: { paddingHorizontal: normalize(16), paddingTop: normalize(8) },
  notes: { gap: normalize(8) },
  filter: { paddingBottom: normalize(8), paddingHorizontal: normalize(16) },
});
