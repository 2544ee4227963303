import { isPublicWebsite } from './publicWebsite';

/**
 * Whether this page may simulate the installation of an Android package. Only pages of the local server do: a public
 * page updates by reloading.
 */
export const canInstallPackages = (): boolean => !isPublicWebsite();
