import { observable, useObservable } from '@/device/observable';

/**
 * State of the one package that this app can install: its own next version or, in the free edition, the cash edition.
 * Shared by all screens that offer it.
 */
export interface PackageState {
  step:
    | 'unknown'
    /** Not downloaded yet. */
    | 'missing'
    | 'loading'
    /** Downloaded, and identical to the published package. */
    | 'ready'
    /** Passed to the system's installer. */
    | 'installing';
  /** The last installation failed. */
  hasFailed?: boolean;
}

export const packageState = observable<PackageState>({ step: 'unknown' });

/** Clears the last failure, because every new offer may succeed. */
export const clearFailure = () => packageState.set({ step: packageState.get().step });
export const usePackageState = () => useObservable(packageState);
