import { useEffect, useSyncExternalStore } from 'react';
import { observable, useObservable } from '@/device/observable';
import { normalize } from '@/platform/core/theme/normalize';

// The network notice ("No internet") is shown above most screens. Here the screens report their footers, which it must
// not cover, and their own retry buttons, which make that of the notice superfluous.

/** The notice's height, and its distance from the system's navigation bar on screens without a footer. */
export const NETWORK_NOTICE = { bottom: normalize(50), height: 48 };

/** The height of each open screen's footer, by route key. */
const footerHeights = observable<Readonly<Record<string, number>>>({});

export const setFooterHeight = (route: string, height: number) =>
  footerHeights.set({ ...footerHeights.get(), [route]: height });

/** Returns the height of the footer on the screen with this route key, or 0 if it has none. */
export const useFooterHeight = (route: string) =>
  useSyncExternalStore(footerHeights.subscribe, () => footerHeights.get()[route] ?? 0);

const retryButtonCount = observable(0);

/** For components with their own retry button: while they are mounted, the notice shows none. */
export function useHideNetworkNoticeRetry() {
  useEffect(() => {
    retryButtonCount.set(retryButtonCount.get() + 1);
    return () => retryButtonCount.set(retryButtonCount.get() - 1);
  }, []);
}

export const useIsNoticeRetryHidden = () => useObservable(retryButtonCount) > 0;
