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

/** The screen with the status and the details of a withdrawal. While it is in progress, they update automatically. */
export function WithdrawalDetails({ route, navigation }: ScreenProps<'WithdrawalDetails'>) {
  const { data, transactionId = data?.transactionId, parentRoute, isPostGst = true } = route.params ?? {};
  // Called only if the route has no record (`data`), or to retry.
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
  const isLoaded = withdrawal !== undefined;
  const trackStatus = useEffectEvent(() => {
    detailsReported('WITHDRAWAL_STATUS_LOAD', withdrawal, withdrawal && withdrawalRemark(withdrawal));
  });
  useEffect(() => {
    trackOpened();
    // When the screen closes, later events no longer contain the withdrawal's properties.
    return withdrawalLeft;
  }, []);
  useEffect(() => {
    if (isLoaded) trackStatus();
  }, [isLoaded]);
  const goBack = () => {
    sendWithdrawFlowBackBtnEvents();
    navigation.goBack();
  };
  useScreenBackKey(goBack);
  // Only withdrawals from the GST wallet have the amounts for the game balance (`gsAmount`) and the bank (`bsAmount`).
  const hasGstAmounts = Boolean(withdrawal?.gsAmount || withdrawal?.bsAmount);
  // `isPostGst` is false if the withdrawal is known to be from the classic wallet.
  const isGst = isPostGst && getWalletSwitchEnable() && hasGstAmounts;
  const isCancellable = withdrawal && getWithdrawStatus(withdrawal.transactionStatusId) === 'Initiated';
  return (
    <Screen
      title={languagesJson.getValue('headerTitle', 'withdrawTxn')}
      onBack={goBack}
      footer={isCancellable && <CancelButton withdrawal={withdrawal} onUpdate={show} />}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && (
        <ApiFailed
          title={languagesJson.getValue('errorMessage', 'error')}
          retryTitle={languagesJson.getValue('noInternet', 'tryAgain')}
          onRetry={retry}
        />
      )}
      {withdrawal && <WithdrawalStatus data={withdrawal} isGst={isGst} />}
    </Screen>
  );
}

interface CancelButtonProps {
  withdrawal: WithdrawalRecord;
  /** Receives the withdrawal's state after the attempt to cancel it. */
  onUpdate: (current: WithdrawalRecord) => void;
}

/** Cancels the withdrawal. Shown until the bank starts to process it. */
function CancelButton({ withdrawal, onUpdate }: CancelButtonProps) {
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const cancel = async () => {
    setBusy(true);
    const current = await cancelWithdrawal(withdrawal);
    if (!isMounted.current) return;
    setBusy(false);
    if (current) onUpdate(current);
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
