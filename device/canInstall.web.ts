import { isPageOnline } from './pageOnline';

/** The packages that a page finds online are the phones'. */
export const canInstall = (): boolean => !isPageOnline();
