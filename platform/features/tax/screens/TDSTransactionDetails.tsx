import { StyleSheet, View } from 'react-native';
import { rupeeSymbol } from '@/platform/core/constants';
import { useFetched } from '@/platform/core/http/useFetched';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedDateWithTime } from '@/platform/core/utils/dates';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Picture } from '@/platform/ui/Picture';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { CopyRow } from '../../transactions/components/CopyRow';
import { LabelledValue } from '../../transactions/components/LabelledValue';
import { detailsLoaded } from '../../transactions/historyEvents';
import { TransactionSummary } from '../../withdrawal/components/TransactionSummary';
import { fetchTdsTransactionDetails, type TdsTransaction } from '../deductionCalls';

const text = textsOf('tds');
/** Values of `tds_type`. All others are taxes on withdrawals. */
const RETURN_TO_SOURCE = 2;
const YEAR_ENDING = 3;
/** A value of `tds_status`. */
const FAILED = 3;

function titleOf(record?: TdsTransaction) {
  if (!record || record.tds_type === YEAR_ENDING) return text('tds');
  return text(record.tds_type === RETURN_TO_SOURCE ? 'returnToSource' : 'withdrawal');
}

/** Whether the player got the tax back, because the withdrawal failed or was cancelled. */
const isRefunded = ({ tds_type, tds_status }: TdsTransaction) =>
  tds_status === FAILED && tds_type !== RETURN_TO_SOURCE && tds_type !== YEAR_ENDING;

/** Shows one deduction of tax, and how it was calculated. */
export function TDSTransactionDetails({ route, navigation }: ScreenProps<'TdsTransactionDetails'>) {
  const { data: { tId, dsc: description, amt: amount = 0 } = {}, parentRoute } = route.params ?? {};
  const { fetched, retry } = useFetched(async () => {
    const details = tId ? await fetchTdsTransactionDetails(tId) : undefined;
    detailsLoaded('TDS', parentRoute, details !== undefined);
    return details;
  });
  const record = fetched.state === 'shown' ? fetched.value : undefined;
  return (
    <Screen title={titleOf(record)} onBack={navigation.goBack}>
      {fetched.state === 'loading' &&
        [150, 250].map((height) => (
          <Shimmer key={height} width="100%" height={normalize(height)} style={styles.placeholder} />
        ))}
      {fetched.state === 'failed' && (
        <ApiFailed retryTitle={languagesJson.getValue('noInternet', 'tryAgain')} onRetry={retry} />
      )}
      {record && (
        <>
          <View style={styles.heading}>
            <Picture name="noted" size={normalize(72)} />
            <TXText type={fontType.BC_14}>{description}</TXText>
            <TXText role="heading" type={fontType.BC_24} weight={FONTS.semiBold}>
              {`${isRefunded(record) ? '+' : '-'} ${rupeeSymbol}${amount}`}
            </TXText>
          </View>
          <TransactionInfo record={record} tId={tId} />
          <Summary record={record} />
        </>
      )}
    </Screen>
  );
}

const TransactionInfo = ({ record: { created_at, updated_at }, tId }: { record: TdsTransaction; tId?: string }) => (
  <View style={styles.card}>
    <View style={styles.times}>
      <LabelledValue title={text('initiatedAt')} value={getFormattedDateWithTime(created_at)} />
      <LabelledValue title={text('completedAt')} value={getFormattedDateWithTime(updated_at)} />
    </View>
    <CopyRow
      label={text('transactionId')}
      value={tId}
      message={languagesJson.getValue('withdrawCashNew', 'copyMessage')}
    />
  </View>
);

function Summary({ record }: { record: TdsTransaction }) {
  const { tds_type, w_amnt_rqst, tds_final, w_amnt_crdt = 0 } = record;
  const isTaxRefunded = isRefunded(record);
  return (
    <TransactionSummary
      title={text('transactionBreak')}
      subtitle={isTaxRefunded ? getConfig('tds_config')?.tdsRefund : undefined}
      withdrawalAmount={w_amnt_rqst}
      refundAmount={tds_type === RETURN_TO_SOURCE ? w_amnt_rqst : undefined}
      tdsApplicable={tds_final}
      creditAmount={isTaxRefunded ? undefined : w_amnt_crdt}
      // For analytics, which expects this text.
      flow={text('transactionPage')}
      calculation={{ withdrawalData: record }}
    />
  );
}

const styles = StyleSheet.create({
  placeholder: { borderRadius: normalize(12) },
  heading: { alignItems: 'center', gap: normalize(8), paddingVertical: normalize(8) },
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(8), padding: normalize(16) },
  times: { flexDirection: 'row', gap: normalize(12) },
});
