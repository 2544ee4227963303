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
  const [isAnswered, setAnswered] = useState(false);
  // Determined only once, so that the layout doesn't change while the player is reading.
  const [isInfluencer] = useState(() => isUserInfluencer(profile.influencerStatus));
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  const renew = useCallback(() => {
    setAnswered(false);
    dispatch?.(fetchProfileDataAction(() => setAnswered(true)));
  }, [dispatch]);
  useFocusEffect(renew);
  useEffect(() => void dispatch?.(getShareImage()), [dispatch]);
  // The menu may already have loaded the name.
  const isKnown = Boolean(profile.id || profile.mobileNumber);
  const isAddressKnown = isAnswered || profile.address?.addressStatus !== undefined;
  return { profile, isKnown, isAddressKnown, hasFailed: !isKnown && isAnswered, isInfluencer, renew };
}
