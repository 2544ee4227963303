import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** How long the rows wait for the status, as it may add a banner above them. */
const MAX_WAIT_MS = 3_000;

/** Returns the email address for reports and its status, updated on each focus, and whether the reports icon is new. */
export function useEmailStatus() {
  // Start with the status that the lobby has loaded, so that no banner moves the list a moment later.
  const [email, setEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
  const [waitState, setWaitState] = useState(email.emailStatus === EMAIL_STATUS.unknown ? 'awaited' : 'heard');
  const [isNew, setNew] = useState(false);
  const isMounted = useIsMounted();
  const look = useCallback(async () => {
    const response = await getEmailStatus();
    if (!response || !isMounted.current) return;
    setEmail(response);
    if (response.emailStatus !== EMAIL_STATUS.verified || !getConfig('tds_config')?.showTdsCertificates) return;
    if (await AsyncStorageProvider.getTxnReportCoachmarkViewed()) return;
    void AsyncStorageProvider.setTxnReportCoachmarkViewed();
    if (isMounted.current) setNew(true);
  }, [isMounted]);
  const endWait = useCallback((end: 'heard' | 'late') => setWaitState((now) => (now === 'awaited' ? end : now)), []);
  useFocusEffect(useCallback(() => void look().then(() => endWait('heard')), [look, endWait]));
  useEffect(() => awakeTimeout(() => endWait('late'), MAX_WAIT_MS), [endWait]);
  return {
    ...email,
    isAwaited: waitState === 'awaited',
    isLate: waitState === 'late',
    isNew,
    look,
    seen: () => setNew(false),
  };
}
