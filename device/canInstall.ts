import { isFromStore } from './fromStore';
import { system } from './system';

/** Whether this build may install packages. Google's store rejects apps that do. */
export const canInstall = (): boolean => system === 'android' && !isFromStore;
