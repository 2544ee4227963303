import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { awakeTimeout } from '@/device/awakeTime';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** How long the list of transactions waits for the status, which may add a banner above it. */
const MAX_WAIT_MS = 3_000;

/** Returns the email address for reports, and its status. `isIntroShown`: the icon for reports must be introduced. */
export function useEmailStatus() {
  // The app has usually loaded the status already: then the banner is there from the start.
  const [email, setEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
  const [waitState, setWaitState] = useState(email.emailStatus === EMAIL_STATUS.unknown ? 'waiting' : 'answered');
  const [isIntroShown, setIntroShown] = useState(false);
  const isMounted = useIsMounted();
  const isFocused = useIsFocused();
  const refresh = useCallback(async () => {
    const response = await getEmailStatus();
    if (!response || !isMounted.current) return;
    setEmail(response);
    const hasReports = getConfig('tds_config')?.showTdsCertificates && response.emailStatus === EMAIL_STATUS.verified;
    if (!hasReports) return;
    if (await AsyncStorageProvider.getTxnReportCoachmarkViewed()) return;
    void AsyncStorageProvider.setTxnReportCoachmarkViewed();
    if (isMounted.current) setIntroShown(true);
  }, [isMounted]);
  const endWait = useCallback(
    (end: 'answered' | 'late') => setWaitState((current) => (current === 'waiting' ? end : current)),
    [],
  );
  useFocusEffect(useCallback(() => void refresh().then(() => endWait('answered')), [refresh, endWait]));
  useEffect(() => awakeTimeout(() => endWait('late'), MAX_WAIT_MS), [endWait]);
  return {
    ...email,
    isAwaited: waitState === 'waiting',
    /** The status did not arrive within `MAX_WAIT_MS`. */
    isLate: waitState === 'late',
    // After a late response, another screen may be in front.
    isIntroShown: isIntroShown && isFocused,
    closeIntro: () => {
      // A player who presses the icon before its introduction doesn't need one.
      void AsyncStorageProvider.setTxnReportCoachmarkViewed();
      setIntroShown(false);
    },
    refresh,
  };
}
