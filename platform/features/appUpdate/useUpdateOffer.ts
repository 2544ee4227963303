import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { shownNonMandatoryUpdatePopUp } from '@/platform/core/settings/settingsActions';
import { canOfferUpdate } from './offerRoutes';

/**
 * Used by the dialogs that offer an optional update. Prevents another automatic offer until the app is restarted, and
 * closes this one when the player opens a screen on which updates are not offered.
 */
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
