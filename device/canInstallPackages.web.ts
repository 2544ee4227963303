import { isPublicWebsite } from './publicWebsite';

/**
 * Whether this page simulates the installation of Android packages, so that developers can test updates in a browser.
 * A public page updates by reloading instead.
 */
export const canInstallPackages = (): boolean => !isPublicWebsite();
