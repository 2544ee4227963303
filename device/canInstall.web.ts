import { isPageOnline } from './pageOnline';

/** False for an online page, because the packages that it finds are for phones. */
export const canInstall = (): boolean => !isPageOnline();
