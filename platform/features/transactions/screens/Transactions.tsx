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
import { listName } from '../history';
import { TRANSACTION_CATEGORY } from '../transactionTable';
import { useEmailStatus } from '../useEmailStatus';
import { useTransactions } from '../useTransactions';

const text = textsOf('myTransactions');
const { INVOICE, TDS } = TRANSACTION_CATEGORY;

/** The transaction history: a tab for each kind of transaction, some with a filter. */
export function Transactions({ route, navigation }: ScreenProps<'AllTransactions'>) {
  const history = useTransactions(route.params);
  const email = useEmailStatus();
  const [isFilterOpen, setFilterOpen] = useState(false);
  const { tabs, tab, filter, shownList } = history;
  const tabBar = useRef<ScrollView>(null);
  const tabIndex = tabs.indexOf(tab);
  useEffect(() => {
    // Scroll so that the tab before the current one stays visible.
    tabBar.current?.scrollTo({ x: Math.max(0, tabIndex - 1) * normalize(90), animated: true });
  }, [tabIndex]);
  const hasReports = getConfig('tds_config')?.showTdsCertificates && email.emailStatus === EMAIL_STATUS.verified;
  // On iPhones, the banner stays above the tabs. Elsewhere, it scrolls with the rows.
  const hasVerifyBanner = email.hasVerifyBanner && hasScreen('AddEmail');
  return (
    <Screen
      hasOwnScroll
      title={text('allTransactions')}
      onBack={navigation.goBack}
      headerEnd={hasReports && <ReportIcon emailId={email.emailId} onPress={email.closeIntro} />}
    >
      {hasVerifyBanner && isIos() && (
        <View style={styles.nudge}>
          <VerifyEmailBanner />
        </View>
      )}
      <Tabs isScrollable tabs={tabs} shown={tab.key} onShow={history.showTab} scrollRef={tabBar} />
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
        key={listName({ tab: tab.key, filter })}
        listState={shownList}
        isLoading={history.isLoading}
        isInvoice={tab.key === INVOICE}
        hasOlder={history.hasOlder}
        header={
          <View style={styles.notes}>
            {hasVerifyBanner && !isIos() && <VerifyEmailBanner />}
            {tab.key === TDS && <TaxNotes hasRows={shownList.list.length > 0} />}
          </View>
        }
        loadMore={history.loadMore}
        refresh={async () => {
          void email.refresh();
          await history.refresh();
        }}
      />
      {email.isIntroShown && <CoachMark onClose={email.closeIntro} />}
    </Screen>
  );
}

const VerifyEmailBanner = () => {
  const reportText = textsOf('txnsReport');
  return (
    <NudgeBlock
      picture={CdnImages.report}
      title={reportText('headerText')}
      body={reportText('nudgeBodyText')}
      button={{
        title: reportText('nudgeBtnText'),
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
