import { isPublicWebsite } from './publicWebsite';

/** Whether to simulate packages, for tests of updates in a browser. A public page updates by reloading. */
export const canInstallPackages = (): boolean => !isPublicWebsite();
