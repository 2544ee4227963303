import { isLocalPage } from './system';

/** Only the local server has packages for a page. Those online are the phones'. */
export const canInstall = (): boolean => isLocalPage;
