import type { InstalledApps } from './installedApps.types';
import { installedVersions } from './installedVersions';

/** Only knows apps that were installed from this page. */
export const installedApps: InstalledApps = {
  fetchUserInstalledApps: async () => Object.keys(installedVersions()),
  fetchInstalledUPIApps: async () => [],
  isPackageInstalled: async (packageId) => packageId in installedVersions(),
  openApp: async (packageId) => {
    window.open(`/other-app.html#${packageId}`, '_blank', 'noopener');
  },
};

export const isUPIRegistered = async (): Promise<boolean | undefined> => undefined;
