/*
 * Gives typed access to the platform's state, as a one-time read or as hooks that follow changes.
 */
import { useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '../registry/TorvexPlatform';

/** Returns the store's current state, for code outside components. */
export function platformState(): PlatformState {
  const store = TorvexPlatform.getStoreInstance();
  if (!store) throw new Error('The store is not there yet');
  return store.getState();
}

/**
 * Selects the whole slice, so a component renders again on each change in it.
 */
export const useAuthStore = () => useSelector((state: PlatformState) => state.authStore);
export const useProfileStore = () => useSelector((state: PlatformState) => state.profileStore);
