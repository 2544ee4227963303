import type { InstalledApps } from './installedApps.types';
import { installedVersions } from './installedVersions';

/** Browsers cannot see other apps. These are the ones whose installation this page has simulated, to test updates. */
export const installedApps: InstalledApps = {
  fetchUserInstalledApps: async () => Object.keys(installedVersions()),
  fetchInstalledUPIApps: async () => [],
  isPackageInstalled: async (packageId) => packageId in installedVersions(),
  openApp: async (packageId) => {
    // A page that says which app would have opened.
    window.open(`/other-app.html#${packageId}`, '_blank', 'noopener');
  },
};

export const isUPIRegistered = async (): Promise<boolean | undefined> => undefined;
