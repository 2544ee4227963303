import { isFromStore } from './fromStore';
import { system } from './system';

/**
 * Whether the app may install newer versions of itself from a downloaded Android package (APK). The Play Store rejects
 * apps that do, so editions from there update through the store.
 */
export const canInstallPackages = (): boolean => system === 'android' && !isFromStore;
