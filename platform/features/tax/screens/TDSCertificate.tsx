import { useEffect, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { rupeeSymbol } from '@/platform/core/constants';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { navigate } from '@/platform/core/navigation';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AsyncStorageManager } from '@/platform/core/storage';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedDateWithTime, modifyToFormat, parseTime } from '@/platform/core/utils/dates';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { CdnImages } from '@/platform/ui/CdnImages';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { groupByMonth, wholePageProps } from '../../transactions/byMonth';
import { TRANSACTION_DETAILS_ROUTE } from '../../transactions/transactionTable';
import type { TdsEntry } from '../deductionCalls';
import { TaxVideo } from '../TaxVideo';
import { useTdsEntries } from '../useTdsEntries';

/** Lists all deducted tax by month. */
export function TDSCertificate({ navigation }: ScreenProps<'TdsCertificate'>) {
  const { entries, state, loadMore, retry } = useTdsEntries();
  const { bottom } = useSafeAreaInsets();
  const noData = textsOf('tdsNoData');
  return (
    <Screen hasOwnScroll title={textsOf('tds')('tds')} onBack={navigation.goBack}>
      {entries.length > 0 ? (
        <SectionList
          sections={groupByMonth(entries, ({ dtEp }) => modifyToFormat(parseTime(dtEp) ?? 0, 'MMM YYYY'))}
          keyExtractor={({ tId }, at) => tId || String(at)}
          renderItem={({ item }) => <TransactionInfoCard entry={item} />}
          renderSectionHeader={({ section }) => (
            <TXText type={fontType.BC_13} weight={FONTS.semiBold} style={styles.month}>
              {section.title}
            </TXText>
          )}
          {...wholePageProps}
          stickySectionHeadersEnabled
          ItemSeparatorComponent={Gap}
          onEndReached={loadMore}
          ListHeaderComponent={<Notes />}
          ListFooterComponent={
            <View style={styles.footer}>
              {state === 'loading' && <Shimmer width="100%" height={normalize(80)} style={styles.waiting} />}
              {state === 'failed' && <ApiFailed onRetry={retry} />}
            </View>
          }
          contentContainerStyle={[styles.list, { paddingBottom: normalize(16) + bottom }]}
        />
      ) : (
        <View style={styles.page}>
          <TaxVideo />
          {state === 'loading' &&
            [44, 83, 84, 85, 86].map((height) => (
              <Shimmer key={height} width="100%" height={normalize(height)} style={styles.waiting} />
            ))}
          {state === 'failed' && <ApiFailed onRetry={retry} />}
          {state === 'shown' && (
            <EmptyPage
              picture="noTransactions"
              title={noData('noEntries')}
              text={noData('tdsApplicableOnWithdrawals')}
            />
          )}
        </View>
      )}
    </Screen>
  );
}

/** Links to related pages and, until dismissed, how the tax can be refunded. */
function Notes() {
  const [isPrompted, setPrompted] = useState(false);
  const { heading, description } = getConfig('tds_config')?.certificate?.refundPrompt ?? {};
  useEffect(() => {
    void AsyncStorageManager.getExtraTaxPromptDismissed().then((isDismissed) => setPrompted(!isDismissed));
  }, []);
  const dismiss = () => {
    setPrompted(false);
    void AsyncStorageManager.setExtraTaxPromptDismissed(true);
  };
  return (
    <View style={styles.notes}>
      <TaxVideo />
      <NudgeBlock
        picture={CdnImages.tdsInsurance}
        title="Know your current tax breakdown"
        onPress={() => openPlatformDialog('TDS_TAX_BREAKDOWN', { isCurrentBreakdown: true })}
      />
      {isPrompted && <NudgeBlock icon="info" title={heading} body={description} onClose={dismiss} />}
    </View>
  );
}

function TransactionInfoCard({ entry }: { entry: TdsEntry }) {
  const { dsc, dtEp, tx, amt = 0, cdt } = entry;
  const open = () =>
    navigate('TdsTransactionDetails', { data: entry, parentRoute: TRANSACTION_DETAILS_ROUTE.TDS_INFO });
  return (
    <OpacitySurface onPress={open} style={styles.card}>
      <View style={styles.grow}>
        <TXText type={fontType.BC_14} weight={FONTS.medium}>
          {dsc}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {getFormattedDateWithTime(dtEp)}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.faintText}>
          #{tx}
        </TXText>
      </View>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={cdt ? THEME.success : THEME.text}>
        {`${cdt ? '+' : '-'} ${rupeeSymbol}${amt}`}
      </TXText>
    </OpacitySurface>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingHorizontal: normalize(16) },
  page: { flex: 1, gap: normalize(12), padding: normalize(16) },
  month: { backgroundColor: THEME.page, paddingVertical: normalize(8) },
  gap: { height: normalize(12) },
  footer: { paddingTop: normalize(12) },
  waiting: { borderRadius: normalize(12) },
  notes: { gap: normalize(8), paddingTop: normalize(8) },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  grow: { flex: 1, gap: normalize(2) },
});
