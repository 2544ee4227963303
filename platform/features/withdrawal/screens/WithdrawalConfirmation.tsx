import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { ConfirmFooter } from '../components/ConfirmFooter';
import { calculationOpened, classicConfirmationLeft, confirmationLeft } from '../events';
import { confirmWithdrawal } from '../requestWithdrawal';
import { useStepOpened } from '../useStepOpened';
import { useTaxBreakdown } from '../useTaxBreakdown';
import type { TaxBreakdownInfo } from '../withdrawalRecords';

/** The confirmation of the classic wallet: amount, TDS, and what reaches the bank. */
export function WithdrawalConfirmation({ navigation }: ScreenProps<'withdrawalconfirmation'>) {
  const chosen = useStepOpened();
  const { fetched, retry } = useTaxBreakdown(chosen);
  useEffect(() => confirmationLeft, []);
  const goBack = () => {
    classicConfirmationLeft();
    navigation.goBack();
  };
  const confirm = ({ w_amnt_crdt: amount, id, tds_final: tdsDeducted }: TaxBreakdownInfo) =>
    confirmWithdrawal({ amount, id, tdsDeducted });
  return (
    <Screen
      title="Confirm withdrawal amount"
      onBack={goBack}
      footer={fetched.state === 'shown' && <ConfirmFooter onConfirm={() => confirm(fetched.value)} />}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(159)} style={styles.waiting} />}
      {fetched.state === 'failed' && (
        <ApiFailed title={languagesJson.getValue('tds', 'failedToFetchData')} onRetry={retry} />
      )}
      {fetched.state === 'shown' && <TransactionSummary info={fetched.value} />}
    </Screen>
  );
}

function TransactionSummary({ info }: { info: TaxBreakdownInfo }) {
  const titles = getConfig('tds_config')?.transactionSummary;
  const showCalculation = () => {
    calculationOpened('TDS calculation');
    openPlatformDialog('TDS_TAX_BREAKDOWN', { withdrawalData: info });
  };
  const { w_amnt_rqst, tds_final, w_amnt_crdt } = info;
  return (
    <View style={styles.card}>
      <Row title={titles?.withdrawAmount?.title} amount={getCommaSeparatedNumber(w_amnt_rqst)} />
      <Row
        title={titles?.tdsApplicable?.title}
        amount={`${tds_final === 0 ? '' : '-'}${getCommaSeparatedNumber(tds_final)}`}
      />
      <TXLinkText type={fontType.BC_12} color={THEME.success} onPress={showCalculation} style={styles.link}>
        {languagesJson.getValue('tds', 'showCalculation')}
      </TXLinkText>
      <View style={styles.line} />
      <Row title={titles?.amountToCredit?.title} amount={getCommaSeparatedNumber(w_amnt_crdt)} />
    </View>
  );
}

const Row = ({ title, amount }: { title?: string; amount: string }) => (
  <View style={styles.row}>
    <TXText type={fontType.BC_14} style={styles.grow}>
      {title}
    </TXText>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
      {amount}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  waiting: { borderRadius: normalize(16) },
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(12), padding: normalize(16) },
  row: { flexDirection: 'row', gap: normalize(12) },
  grow: { flex: 1 },
  link: { alignSelf: 'flex-start', textDecorationLine: 'underline' },
  line: { backgroundColor: THEME.line, height: 1 },
});
