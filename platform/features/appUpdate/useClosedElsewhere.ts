import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { isOfferPlace } from './offerPlaces';

/** An offer lies over the buttons of other screens: it closes when its own place is left. */
export function useClosedElsewhere(onClose: () => void) {
  const route = useSelector(({ splashStore }: PlatformState) => splashStore.currentRoute);
  const openedAt = useRef(route);
  const look = useEffectEvent(() => {
    if (route !== openedAt.current && !isOfferPlace(route)) onClose();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: looked at whenever the route changes
  useEffect(() => look(), [route]);
}
