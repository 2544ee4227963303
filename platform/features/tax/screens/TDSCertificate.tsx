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

/** Rows shown while the list loads. They fill tall screens; smaller ones cut off the last rows. */
const PLACEHOLDERS = [1, 2, 3, 4, 5, 6, 7, 8];

/** Lists all deducted tax by month. Its certificates are on another screen, `TDSCertificateReports`. */
export function TDSCertificate({ navigation }: ScreenProps<'TdsCertificate'>) {
  const { entries, state, loadMore, retry } = useTdsEntries();
  const { bottom } = useSafeAreaInsets();
  const emptyTexts = textsOf('tdsNoData');
  return (
    <Screen hasOwnScroll title={textsOf('tds')('tds')} onBack={navigation.goBack}>
      {entries.length > 0 ? (
        <SectionList
          sections={groupByMonth(entries, ({ dtEp }) => modifyToFormat(parseTime(dtEp) ?? 0, 'MMM YYYY'))}
          keyExtractor={({ tId }, index) => tId || String(index)}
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
              {state === 'loading' && <Shimmer width="100%" height={normalize(80)} style={styles.placeholder} />}
              {state === 'failed' && <ApiFailed onRetry={retry} />}
            </View>
          }
          contentContainerStyle={[styles.list, { paddingBottom: normalize(16) + bottom }]}
        />
      ) : (
        <View style={styles.page}>
          <TaxVideo />
          {state === 'loading' && <Shimmer width="100%" height={normalize(44)} style={styles.placeholder} />}
          {state === 'loading' &&
            PLACEHOLDERS.map((row) => (
              <Shimmer key={row} width="100%" height={normalize(83)} style={styles.placeholder} />
            ))}
          {state === 'failed' && <ApiFailed onRetry={retry} />}
          {state === 'shown' && (
            <EmptyPage
              picture="noTransactions"
              title={emptyTexts('noEntries')}
              text={emptyTexts('tdsApplicableOnWithdrawals')}
            />
          )}
        </View>
      )}
    </Screen>
  );
}

/** Above the list: a video, the current year's tax, the certificates and, until it is closed, a hint on refunds. */
function Notes() {
  const [hasRefundHint, setHasRefundHint] = useState(false);
  const { showTdsCertificates, certificate } = getConfig('tds_config') ?? {};
  const { heading, description } = certificate?.refundPrompt ?? {};
  useEffect(() => {
    void AsyncStorageManager.getExtraTaxPromptDismissed().then((isDismissed) => setHasRefundHint(!isDismissed));
  }, []);
  const dismiss = () => {
    setHasRefundHint(false);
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
      {showTdsCertificates && (
        <NudgeBlock
          icon="download-simple"
          title={textsOf('txnsReport')('downloadTds')}
          onPress={() => navigate('TdsCertificateReports')}
        />
      )}
      {hasRefundHint && <NudgeBlock icon="info" title={heading} body={description} onClose={dismiss} />}
    </View>
  );
}

function TransactionInfoCard({ entry }: { entry: TdsEntry }) {
  const { dsc: title, dtEp: time, tx: transactionNumber, amt: amount = 0, cdt: isReturned } = entry;
  const open = () => {
    const parentRoute = TRANSACTION_DETAILS_ROUTE.TDS_INFO; // For analytics.
    navigate('TdsTransactionDetails', { data: entry, parentRoute });
  };
  return (
    <OpacitySurface onPress={open} style={styles.card}>
      <View style={styles.grow}>
        <TXText type={fontType.BC_14} weight={FONTS.medium}>
          {title}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {getFormattedDateWithTime(time)}
        </TXText>
        <TXText type={fontType.BC_12} color={THEME.faintText}>
          #{transactionNumber}
        </TXText>
      </View>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={isReturned ? THEME.success : THEME.text}>
        {`${isReturned ? '+' : '-'} ${rupeeSymbol}${amount}`}
      </TXText>
    </OpacitySurface>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingHorizontal: normalize(16) },
  page: { flex: 1, gap: normalize(12), overflow: 'hidden', padding: normalize(16), paddingTop: normalize(8) },
  month: { backgroundColor: THEME.page, paddingVertical: normalize(8) },
  gap: { height: normalize(12) },
  footer: { paddingTop: normalize(12) },
  placeholder: { borderRadius: normalize(12) },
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
