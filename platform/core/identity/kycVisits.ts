import { useEffect, useEffectEvent, useRef } from 'react';
import { observable, useObservable } from '@/device/observable';

/** Counts how often the player has left the KYC page. */
const visits = observable(0);
export const kycPageClosed = () => visits.set(visits.get() + 1);

/** Calls `onReturn` when the player returns from the KYC page, so that a screen can update what depends on KYC. */
export function useBackFromKyc(onReturn: () => void) {
  const count = useObservable(visits);
  const seen = useRef(count);
  const handleReturn = useEffectEvent(onReturn);
  useEffect(() => {
    if (seen.current === count) return;
    seen.current = count;
    handleReturn();
  }, [count]);
}
