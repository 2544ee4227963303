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
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { cancelWithdrawal } from '../cancelWithdrawal';
import { WithdrawalStatus } from '../components/WithdrawalStatus';
import { detailsLoaded, withdrawalShown } from '../historyEvents';
import { TRANSACTION_CATEGORY } from '../transactionTable';
import { useWithdrawalUpdates } from '../useWithdrawalUpdates';
import { withdrawalRemark } from '../withdrawalRemark';

/** Shows the status and the details of a withdrawal. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data, transactionId = data?.transactionId, parentRoute, isPostGst = true } = route.params ?? {};
  const fetchWithdrawal = async () => {
    const record = transactionId === undefined ? undefined : await getWithdrawDetailsById(transactionId);
    detailsLoaded(TRANSACTION_CATEGORY.WITHDRAWAL, parentRoute, record !== undefined);
    withdrawalShown(parentRoute, record && getWithdrawStatus(record.transactionStatusId));
    return record;
  };
  const { fetched, retry, show } = useFetched(fetchWithdrawal, data);
  const withdrawal = fetched.state === 'shown' ? fetched.value : undefined;
  useWithdrawalUpdates(withdrawal, show);
  const trackOpened = useEffectEvent(() => {
    if (data) withdrawalShown(parentRoute, getWithdrawStatus(data.transactionStatusId));
  });
  const isKnown = withdrawal !== undefined;
  const trackStatus = useEffectEvent(() => {
    detailsReported('WITHDRAWAL_STATUS_LOAD', withdrawal, withdrawal && withdrawalRemark(withdrawal));
  });
  useEffect(() => {
    trackOpened();
    return withdrawalLeft;
  }, []);
  useEffect(() => {
    if (isKnown) trackStatus();
  }, [isKnown]);
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  // Old records lack these amounts, wherever the screen was opened from.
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

/** Shown until the bank starts processing. `onAnswered` receives the withdrawal's new state. */
function CancelButton({
  withdrawal,
  onAnswered,
}: {
  withdrawal: WithdrawalRecord;
  onAnswered: (now: WithdrawalRecord) => void;
}) {
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const cancel = async () => {
    setBusy(true);
    const now = await cancelWithdrawal(withdrawal);
    if (!isMounted.current) return;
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
