import { StyleSheet, View } from 'react-native';
import { WITHDRAW_TRANSACTION_STATUS } from '@/platform/core/constants';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import {
  TransactionSummaryGST,
  type WithdrawalSummary,
} from '@/platform/features/withdrawal/components/TransactionSummaryGST';
import { maskedNo } from '@/platform/features/withdrawal/withdrawalMethods';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Screen } from '@/platform/ui/Screen';
import { FactRow } from './FactRow';

const { Successful, Failed } = WITHDRAW_TRANSACTION_STATUS;
const LOOKS = {
  successful: { icon: 'check-circle-fill', color: THEME.success },
  failed: { icon: 'x-circle-fill', color: THEME.danger },
  processing: { icon: 'hourglass-fill', color: THEME.notice },
} as const;

/** What has become of one withdrawal. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data } = route.params;
  const status = getWithdrawStatus(Number(data.transactionStatusId));
  const outcome = status === Successful ? 'successful' : status === Failed ? 'failed' : 'processing';
  const { icon, color } = LOOKS[outcome];
  const text = (field: unknown) => (field ? String(field) : undefined);
  const account = text(data.paymentSubMethod) ?? maskedNo(text(data.bankAccountNumber) ?? '');
  const facts = {
    To: [text(data.bankName), account].filter(Boolean).join(', '),
    [languagesJson.getValue('tds', 'transactionId')]: text(data.transactionId),
    UTR: text(data.utr),
    [languagesJson.getValue('tds', 'initiatedAt')]: getFormattedTimeDate(Number(data.createdAt)),
  };
  return (
    <Screen title={languagesJson.getValue('headerTitle', 'withdrawTxn')} onBack={navigation.goBack}>
      <View style={styles.status}>
        <Icon name={icon} size={normalize(48)} color={color} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
          {status}
        </TXText>
        {outcome === 'failed' && (
          <TXText type={fontType.BC_14} color={THEME.supportingText}>
            {languagesJson.getValue('withdrawCashNew', 'amountRefundedText')}
          </TXText>
        )}
      </View>
      <TransactionSummaryGST
        withdrawalData={data as WithdrawalSummary}
        isTdsFlow={!data.isOfferFlow}
        outcome={outcome}
        transactionId={data.transactionId}
      />
      {Object.entries(facts).map(([title, value]) => value && <FactRow key={title} title={title} value={value} />)}
    </Screen>
  );
}

const styles = StyleSheet.create({
  status: { alignItems: 'center', gap: normalize(8), paddingBottom: normalize(8) },
});
