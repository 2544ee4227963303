import { TorvexPlatform } from './TorvexPlatform';

/** The settings slice, for code outside screens; absent while there is no store. */
export const platformSettings = () => TorvexPlatform.getStoreInstance()?.getState().splashStore;
