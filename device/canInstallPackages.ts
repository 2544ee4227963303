import { isFromStore } from './fromStore';
import { system } from './system';

/** Whether the app may update itself from a downloaded package. The Play Store rejects apps that do. */
export const canInstallPackages = (): boolean => system === 'android' && !isFromStore;
