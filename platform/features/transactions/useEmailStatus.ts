import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { wait } from '@/platform/core/utils/wait';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** What it leads to may stand above the rows, so they wait this long for it. */
const PATIENCE_MS = 3_000;

/** Where the player's reports go, looked up whenever the screen comes to the front, and whether their icon is new. */
export function useEmailStatus() {
  // What the lobby has heard of it keeps the list from being pushed down a moment later.
  const [email, setEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
  const [isAwaited, setAwaited] = useState(email.emailStatus === EMAIL_STATUS.unknown);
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
  useFocusEffect(
    useCallback(() => void Promise.race([look(), wait(PATIENCE_MS)]).then(() => setAwaited(false)), [look]),
  );
  return { ...email, isAwaited, isNew, look, seen: () => setNew(false) };
}
