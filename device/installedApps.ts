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
  openApp: async (packageId: string): Promise<void> => retriever().openApp?.(packageId),
};
