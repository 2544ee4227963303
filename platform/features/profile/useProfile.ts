import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { fetchProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getShareImage } from '@/platform/core/settings/settingsActions';
import { useProfileStore } from '@/platform/core/store/platformState';
import { isUserInfluencer } from '@/platform/core/utils/statuses';

/** Who the player is, as the store has it, renewed whenever the screen comes to the front. */
export function useProfile() {
  const profile = useProfileStore();
  const [isAnswered, setAnswered] = useState(false);
  // Decided once: the look must not change under the reader.
  const [isInfluencer] = useState(() => isUserInfluencer(profile.influencerStatus));
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  const renew = useCallback(() => {
    setAnswered(false);
    dispatch?.(fetchProfileDataAction(() => setAnswered(true)));
  }, [dispatch]);
  useFocusEffect(renew);
  useEffect(() => void dispatch?.(getShareImage()), [dispatch]);
  // The menu's call may have told the name before.
  const isKnown = Boolean(profile.id || profile.mobileNumber);
  const isAddressKnown = isAnswered || profile.address?.addressStatus !== undefined;
  return { profile, isKnown, isAddressKnown, hasFailed: !isKnown && isAnswered, isInfluencer, renew };
}
