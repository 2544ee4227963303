import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type EmailStatus, getEmailStatus } from './historyCalls';

/** Returns the email address for reports, and its status. `isIntroShown`: the icon for reports must be introduced. */
export function useEmailStatus() {
  // The app has usually loaded the status already.
  const [initialEmail] = useState<EmailStatus>(() => {
    const { emailId, emailStatus = EMAIL_STATUS.unknown } = platformState().profileStore;
    return { emailId, emailStatus };
  });
  const [email, setEmail] = useState(initialEmail);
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
  useFocusEffect(useCallback(() => void refresh(), [refresh]));
  return {
    ...email,
    /** Only if the status was known when the screen opened: later, the banner would move the rows. */
    hasVerifyBanner:
      initialEmail.emailStatus === EMAIL_STATUS.notVerfied && email.emailStatus !== EMAIL_STATUS.verified,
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
