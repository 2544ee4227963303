import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** The block that it brings stands above the rows, so they wait this long for it. */
const PATIENCE_MS = 3_000;

/** Where the player's reports go, looked up whenever the screen comes to the front, and whether their icon is new. */
export function useEmailStatus() {
  // What the lobby has heard of it keeps the list from being pushed down a moment later.
  const [email, setEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
  const [firstWord, setFirstWord] = useState(email.emailStatus === EMAIL_STATUS.unknown ? 'awaited' : 'heard');
  const [isNew, setNew] = useState(false);
  const isOpen = useIsOpen();
  const look = useCallback(async () => {
    const told = await getEmailStatus();
    if (!told || !isOpen.current) return;
    setEmail(told);
    if (told.emailStatus !== EMAIL_STATUS.verified || !getConfig('tds_config')?.showTdsCertificates) return;
    if (await AsyncStorageProvider.getTxnReportCoachmarkViewed()) return;
    void AsyncStorageProvider.setTxnReportCoachmarkViewed();
    if (isOpen.current) setNew(true);
  }, [isOpen]);
  const endWait = useCallback((end: 'heard' | 'late') => setFirstWord((now) => (now === 'awaited' ? end : now)), []);
  useFocusEffect(useCallback(() => void look().then(() => endWait('heard')), [look, endWait]));
  useEffect(() => awakeTimeout(() => endWait('late'), PATIENCE_MS), [endWait]);
  return {
    ...email,
    isAwaited: firstWord === 'awaited',
    isLate: firstWord === 'late',
    isNew,
    look,
    seen: () => setNew(false),
  };
}
