import { observable, useObservable } from '@/device/observable';

/**
 * State of the one Android package (APK) that this app can install: its own next version or, in the free edition, the
 * cash edition. Shared by all screens that offer it.
 */
export interface PackageState {
  /** "unknown" until the first check has ended. */
  step:
    | 'unknown'
    /** Not downloaded yet. */
    | 'missing'
    | 'downloading'
    /** Downloaded, and identical to the published package. */
    | 'ready'
    /** Until the system's installer has opened. */
    | 'installing';
  /** The last installation failed. */
  hasFailed?: boolean;
}

export const packageState = observable<PackageState>({ step: 'unknown' });

/** Clears `hasFailed`, because a new attempt may succeed. */
export const clearFailure = () => packageState.set({ step: packageState.get().step });
export const usePackageState = () => useObservable(packageState);
