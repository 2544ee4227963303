import { useEffect, useSyncExternalStore } from 'react';
import { observable, useObservable } from '@/device/observable';
import { normalize } from '@/platform/core/theme/normalize';

// What the network notice, which is shown above all screens, and the screens need to know about each other.

/** The notice's position if there is no footer, measured from the system's navigation bar. */
export const NETWORK_NOTICE = { bottom: normalize(50), height: 48 };

/** The height of each open screen's footer, by route key. */
const footers = observable<Readonly<Record<string, number>>>({});

export const setFooterHeight = (route: string, height: number) => footers.set({ ...footers.get(), [route]: height });

/** Returns 0 if there is no footer. */
export const useFooterHeight = (route: string) =>
  useSyncExternalStore(footers.subscribe, () => footers.get()[route] ?? 0);

const retries = observable(0);

/** For components with their own retry button: the notice then shows none. */
export function useOwnRetry() {
  useEffect(() => {
    retries.set(retries.get() + 1);
    return () => retries.set(retries.get() - 1);
  }, []);
}

export const useHasOwnRetry = () => useObservable(retries) > 0;
