import { NativeModules } from 'react-native';
import type { InstalledApps } from './installedApps.types';

/** Without the host app's module nothing counts as installed. */
const retriever = (): Partial<InstalledApps> => NativeModules.InstalledAppRetrieverModule ?? {};

export const installedApps: InstalledApps = {
  fetchUserInstalledApps: async () => (await retriever().fetchUserInstalledApps?.()) ?? [],
  fetchInstalledUPIApps: async () => (await retriever().fetchInstalledUPIApps?.()) ?? [],
  isPackageInstalled: async (packageId) => (await retriever().isPackageInstalled?.(packageId)) ?? false,
  isDownloadPackageEnabled: async () => retriever().isDownloadPackageEnabled?.(),
  openApp: async (packageId) => retriever().openApp?.(packageId),
};

/** Whether the user has an account with a UPI app; undefined when nobody can tell. */
export const isUPIRegistered = async (): Promise<boolean | undefined> =>
  NativeModules.InstalledAppRetriever?.isUPIRegistered?.();
