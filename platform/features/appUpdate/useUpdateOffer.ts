import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { canOfferUpdate } from './offerRoutes';

/** For an open update offer: prevents another one in this run, and closes it on screens whose buttons it covers. */
export function useUpdateOffer(onClose: () => void) {
  const route = useSelector(({ splashStore }: PlatformState) => splashStore.currentRoute);
  const dispatch = useDispatch();
  useEffect(() => void dispatch(shownNonMandatoryUpdatePopUp()), [dispatch]);
  const openedAt = useRef(route);
  const closeElsewhere = useEffectEvent(() => {
    if (route !== openedAt.current && !canOfferUpdate(route)) onClose();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the route changes
  useEffect(() => closeElsewhere(), [route]);
}
