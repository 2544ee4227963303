import { useEffect, useEffectEvent, useState } from 'react';
import { useFetched } from '@/platform/core/http/useFetched';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { detailsReported, sendWithdrawFlowBackBtnEvents, withdrawalLeft } from '@/platform/features/withdrawal/events';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { cancelWithdrawal } from '../cancelWithdrawal';
import { WithdrawalStatus } from '../components/WithdrawalStatus';
import { detailsLoaded, withdrawalShown } from '../historyEvents';
import { TRANSACTION_CATEGORY } from '../transactionTable';
import { useWithdrawalNews } from '../useWithdrawalNews';
import { withdrawalRemark } from '../withdrawalRemark';

/** What has become of one withdrawal. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data, transactionId = data?.transactionId, parentRoute, isPostGst = true } = route.params ?? {};
  const fetchWithdrawal = async () => {
    const told = transactionId === undefined ? undefined : await getWithdrawDetailsById(transactionId);
    detailsLoaded(TRANSACTION_CATEGORY.WITHDRAWAL, parentRoute, told !== undefined);
    withdrawalShown(parentRoute, told && getWithdrawStatus(told.transactionStatusId));
    return told;
  };
  const { fetched, retry, show } = useFetched(fetchWithdrawal, data);
  const withdrawal = fetched.state === 'shown' ? fetched.value : undefined;
  useWithdrawalNews(withdrawal, show);
  const tellKnown = useEffectEvent(() => {
    if (data) withdrawalShown(parentRoute, getWithdrawStatus(data.transactionStatusId));
  });
  const isKnown = withdrawal !== undefined;
  const tellStatus = useEffectEvent(() => {
    detailsReported('WITHDRAWAL_STATUS_LOAD', withdrawal, withdrawal && withdrawalRemark(withdrawal));
  });
  useEffect(() => {
    tellKnown();
    return withdrawalLeft;
  }, []);
  useEffect(() => {
    if (isKnown) tellStatus();
  }, [isKnown]);
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  // An old record has no such figures, wherever it was opened.
  const isGst = isPostGst && getWalletSwitchEnable() && Boolean(withdrawal?.gsAmount || withdrawal?.bsAmount);
  const isCancellable = withdrawal && getWithdrawStatus(withdrawal.transactionStatusId) === 'Initiated';
  return (
    <Screen
      title={languagesJson.getValue('headerTitle', 'withdrawTxn')}
      onBack={goBack}
      footer={isCancellable && <CancelButton withdrawal={withdrawal} onAnswered={show} />}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && (
        <ApiFailed title={languagesJson.getValue('errorMessage', 'error')} onRetry={retry} />
      )}
      {withdrawal && <WithdrawalStatus data={withdrawal} isGst={isGst} />}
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
