import { useSelector } from 'react-redux';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import type { PlatformState } from './platformReducers';

/** For code outside screens, as things stand at the call. */
export const platformState = (): PlatformState => TorvexPlatform.getStoreInstance()?.getState();

export const useAuthStore = () => useSelector((state: PlatformState) => state.authStore);
export const useProfileStore = () => useSelector((state: PlatformState) => state.profileStore);
