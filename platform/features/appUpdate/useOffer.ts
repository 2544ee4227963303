import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { isOfferPlace } from './offerPlaces';

/** One offer is enough for a run. It lies over the buttons of other screens, so it closes when its own place is left. */
export function useOffer(onClose: () => void) {
  const route = useSelector(({ splashStore }: PlatformState) => splashStore.currentRoute);
  const dispatch = useDispatch();
  useEffect(() => void dispatch(shownNonMandatoryUpdatePopUp()), [dispatch]);
  const openedAt = useRef(route);
  const look = useEffectEvent(() => {
    if (route !== openedAt.current && !isOfferPlace(route)) onClose();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: looked at whenever the route changes
  useEffect(() => look(), [route]);
}
