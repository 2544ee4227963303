import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** Where the player's reports go, looked up whenever the screen comes to the front, and whether their icon is new. */
export function useEmailStatus() {
  // What the lobby has heard of it keeps the list from being pushed down a moment later.
  const [email, setEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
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
  useFocusEffect(useCallback(() => void look(), [look]));
  return { ...email, isNew, look, seen: () => setNew(false) };
}
