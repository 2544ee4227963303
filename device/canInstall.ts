import { isFromStore } from './fromStore';
import { system } from './system';

/** Whether this build may install packages. The phone's store takes no app that does so. */
export const canInstall = (): boolean => system === 'android' && !isFromStore;
