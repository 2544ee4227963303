import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WITHDRAW_TRANSACTION_STATUS } from '@/platform/core/constants';
import { useFetched } from '@/platform/core/http/useFetched';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { TransactionSummaryGST } from '@/platform/features/withdrawal/components/TransactionSummaryGST';
import { detailsReported, sendWithdrawFlowBackBtnEvents } from '@/platform/features/withdrawal/events';
import { maskedNo } from '@/platform/features/withdrawal/withdrawalMethods';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { FactRow } from '@/platform/ui/FactRow';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { CANCELLED, cancelWithdrawal } from './cancelWithdrawal';

const { New, Successful, Failed } = WITHDRAW_TRANSACTION_STATUS;
const LOOKS = {
  successful: { icon: 'check-circle-fill', color: THEME.success },
  failed: { icon: 'x-circle-fill', color: THEME.danger },
  processing: { icon: 'hourglass-fill', color: THEME.notice },
} as const;

/** What has become of one withdrawal. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data, transactionId = data?.transactionId } = route.params;
  const { fetched, retry, show } = useFetched(
    async () => (transactionId === undefined ? undefined : getWithdrawDetailsById(transactionId)),
    data,
  );
  useEffect(() => detailsReported('WITHDRAWAL_STATUS_LOAD', data), [data]);
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  const withdrawal = fetched.state === 'shown' ? fetched.value : undefined;
  const isCancellable = withdrawal && getWithdrawStatus(withdrawal.transactionStatusId) === New;
  return (
    <Screen
      title={languagesJson.getValue('headerTitle', 'withdrawTxn')}
      onBack={goBack}
      footer={isCancellable && <CancelButton withdrawal={withdrawal} onAnswered={show} />}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
      {withdrawal && <Details data={withdrawal} />}
    </Screen>
  );
}

/** Until the bank has it. `onAnswered` hears how the withdrawal stands then. */
function CancelButton({
  withdrawal,
  onAnswered,
}: {
  withdrawal: WithdrawalRecord;
  onAnswered: (now: WithdrawalRecord) => void;
}) {
  const [isBusy, setBusy] = useState(false);
  const isOpen = useIsOpen();
  const cancel = async () => {
    setBusy(true);
    const now = await cancelWithdrawal(withdrawal);
    if (!isOpen.current) return;
    setBusy(false);
    if (now) onAnswered(now);
  };
  return (
    <MainButton
      isQuiet
      title={languagesJson.getValue('withDrawScreen', 'cancelRequest')}
      isBusy={isBusy}
      onPress={() => void cancel()}
    />
  );
}

function Details({ data }: { data: WithdrawalRecord }) {
  const status = getWithdrawStatus(data.transactionStatusId);
  const outcome = status === Successful ? 'successful' : status === Failed ? 'failed' : 'processing';
  const { icon, color } = LOOKS[outcome];
  const facts = {
    To: [data.bankName, data.paymentSubMethod || maskedNo(data.bankAccountNumber ?? '')].filter(Boolean).join(', '),
    [languagesJson.getValue('tds', 'transactionId')]: String(data.transactionId),
    UTR: data.utr,
    [languagesJson.getValue('tds', 'initiatedAt')]: getFormattedTimeDate(data.createdAt),
  };
  return (
    <>
      <View style={styles.status}>
        <Icon name={icon} size={normalize(48)} color={color} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
          {status}
        </TXText>
        {data.transactionStatusId === CANCELLED && (
          <TXText type={fontType.BC_14}>{getConfig('withdraw_config')?.remarks?.cancelled}</TXText>
        )}
        {outcome === 'failed' && (
          <TXText type={fontType.BC_14} color={THEME.supportingText}>
            {languagesJson.getValue('withdrawCashNew', 'amountRefundedText')}
          </TXText>
        )}
      </View>
      <TransactionSummaryGST
        withdrawalData={data}
        isTdsFlow={!data.isOfferFlow}
        outcome={outcome}
        transactionId={data.transactionId}
      />
      {Object.entries(facts).map(([title, value]) => value && <FactRow key={title} title={title} value={value} />)}
    </>
  );
}

const styles = StyleSheet.create({
  status: { alignItems: 'center', gap: normalize(8), paddingBottom: normalize(8) },
});
