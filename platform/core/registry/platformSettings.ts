import { TorvexPlatform } from './TorvexPlatform';

/** Of the settings slice, what code outside the store reads. */
export interface PlatformSettings {
  apiCallTimeout?: number;
  showEntryText?: boolean;
  bannedStates?: { games?: string[] };
}

/** Empty while there is no store. */
export const platformSettings = (): PlatformSettings => TorvexPlatform.getStoreInstance()?.getState().splashStore ?? {};
