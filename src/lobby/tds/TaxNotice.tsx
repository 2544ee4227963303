import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { onLongAbsence } from '@/device/longAbsence';
import { AsyncStorageProvider, actionCreator, getConfig } from '@/platform';
import { store } from '@/src/core/store';
import { getTDSLiabilityDetails } from '@/src/network/lobbyCalls';
import { taxNoticeShown } from './events';
import { type Liability, taxStage } from './taxStage';
import { WalletTDSNoticeModal, type WalletTDSNoticeModalProps } from './WalletTDSNoticeModal';

type Notice = Omit<WalletTDSNoticeModalProps, 'onClose'>;

/** Requests the player's tax details, and returns the notice that is due, if any. */
async function fetchDueNotice(): Promise<Notice | undefined> {
  const result = await getTDSLiabilityDetails();
  const details = (result.isError ? undefined : result.data?.data) as Liability | undefined;
  if (!details) return undefined;
  store.dispatch(actionCreator.tdsActions.setWAlletTdsData(details));
  const settings = getConfig('wallet_tds_config')?.lobbyModal;
  const [noticeMs, postNoticeMs] = await Promise.all([
    AsyncStorageProvider.getLastTDSNoticeTime(),
    AsyncStorageProvider.getLastTDSPostNoticeTime(),
  ]);
  const stage = taxStage(details, settings, { noticeMs, postNoticeMs }, Date.now());
  return stage && { stage, details, texts: settings?.[stage] };
}

function markShown({ stage, details }: Notice) {
  const saveTime =
    stage === 'pre' ? AsyncStorageProvider.setLastTDSNoticeTime : AsyncStorageProvider.setLastTDSPostNoticeTime;
  void saveTime(Date.now());
  taxNoticeShown(details);
}

/** A notice in the lobby about the tax on winnings. Disappears on a tap, or when the player leaves the lobby. */
export function TaxNotice() {
  const [notice, setNotice] = useState<Notice>();
  useEffect(() => {
    let isMounted = true;
    const showDueNotice = async () => {
      const due = await fetchDueNotice();
      // If no other notice is due, an open one stays: it may not be shown again.
      if (!isMounted || !due) return;
      setNotice(due);
      markShown(due);
    };
    void showDueNotice();
    // The tax may have been deducted while the app was in the background.
    const stop = onLongAbsence(() => void showDueNotice());
    return () => {
      isMounted = false;
      stop();
    };
  }, []);
  useFocusEffect(useCallback(() => () => setNotice(undefined), []));
  return notice && <WalletTDSNoticeModal {...notice} onClose={() => setNotice(undefined)} />;
}
