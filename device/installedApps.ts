import { NativeModules } from 'react-native';

/** The host app's look at the other apps of the phone. Without it nothing counts as installed. */
const retriever = (): Partial<typeof installedApps> => NativeModules.InstalledAppRetrieverModule ?? {};

export const installedApps = {
  /** Package ids. */
  fetchUserInstalledApps: async (): Promise<string[]> => (await retriever().fetchUserInstalledApps?.()) ?? [],
  /** The apps that take UPI payments. */
  fetchInstalledUPIApps: async (): Promise<string[]> => (await retriever().fetchInstalledUPIApps?.()) ?? [],
  isPackageInstalled: async (packageId: string): Promise<boolean> =>
    (await retriever().isPackageInstalled?.(packageId)) ?? false,
  /** Whether the phone's download manager is switched on; undefined when nobody can tell. */
  isDownloadPackageEnabled: async (): Promise<boolean | undefined> => retriever().isDownloadPackageEnabled?.(),
  openApp: async (packageId: string): Promise<void> => retriever().openApp?.(packageId),
};

/** Whether the user has an account with a UPI app; undefined when nobody can tell. */
export const isUPIRegistered = async (): Promise<boolean | undefined> =>
  NativeModules.InstalledAppRetriever?.isUPIRegistered?.();
