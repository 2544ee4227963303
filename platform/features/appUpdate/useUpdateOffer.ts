import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { canOfferUpdate } from './offerRoutes';

/** For an open offer: prevents another one until a restart, and closes it on screens where updates aren't offered. */
export function useUpdateOffer(onClose: () => void) {
  const route = useSelector(({ splashStore }: PlatformState) => splashStore.currentRoute);
  const dispatch = useDispatch();
  useEffect(() => void dispatch(shownNonMandatoryUpdatePopUp()), [dispatch]);
  const routeAtOpening = useRef(route);
  const closeElsewhere = useEffectEvent(() => {
    if (route !== routeAtOpening.current && !canOfferUpdate(route)) onClose();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the route changes
  useEffect(() => closeElsewhere(), [route]);
}
