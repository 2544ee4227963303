import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { fetchProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getShareImage } from '@/platform/core/settings/settingsActions';
import { useProfileStore } from '@/platform/core/store/platformState';
import { isUserInfluencer } from '@/platform/core/utils/statuses';

/** Returns the player's profile from the store, and reloads it whenever the screen gets the focus. */
export function useProfile() {
  const profile = useProfileStore();
  const [hasFinishedLoading, setFinishedLoading] = useState(false);
  // Whether the player is an affiliate. Determined only once, so that the layout doesn't change while it is shown.
  const [isInfluencer] = useState(() => isUserInfluencer(profile.influencerStatus));
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  const reload = useCallback(() => {
    setFinishedLoading(false);
    dispatch?.(fetchProfileDataAction(() => setFinishedLoading(true)));
  }, [dispatch]);
  useFocusEffect(reload);
  // For the invitations that the player can send from the profile.
  useEffect(() => void dispatch?.(getShareImage()), [dispatch]);
  // The lobby's menu may have loaded the profile before, with the referral code but without the id. A sign-in stores
  // neither.
  const isKnown = Boolean(profile.id || profile.referralCode);
  const isAddressKnown = hasFinishedLoading || profile.address?.addressStatus !== undefined;
  return { profile, isKnown, isAddressKnown, hasFailed: !isKnown && hasFinishedLoading, isInfluencer, reload };
}
