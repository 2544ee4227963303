import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { EmptyPage } from '@/platform/ui/EmptyPage';

/** Brings friends into the app. */
export function ReferralContainer() {
  const code = useSelector(({ profileStore }: PlatformState) => profileStore.referralCode);
  return (
    <EmptyPage
      icon="envelope-simple"
      title={languagesJson.getValue('headerTitle', 'inviteFriends')}
      text={code ? `Your friends can sign up with your code ${code}.` : undefined}
    />
  );
}
