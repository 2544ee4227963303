import { useEffect, useEffectEvent, useRef } from 'react';
import { observable, useObservable } from '@/device/observable';

/** How often the player has left the KYC page. */
const exitCount = observable(0);

/** Call this when the KYC page closes. */
export const kycPageClosed = () => exitCount.set(exitCount.get() + 1);

/** Calls `onReturn` when the player returns from the KYC page, so that a screen can update what depends on KYC. */
export function useBackFromKyc(onReturn: () => void) {
  const count = useObservable(exitCount);
  const handledCount = useRef(count);
  const handleReturn = useEffectEvent(onReturn);
  useEffect(() => {
    if (handledCount.current === count) return;
    handledCount.current = count;
    handleReturn();
  }, [count]);
}
