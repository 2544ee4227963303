/** The host app's look at the other apps of the phone. Apps go by their package ids. */
export interface InstalledApps {
  fetchUserInstalledApps(): Promise<string[]>;
  /** The apps that take UPI payments. */
  fetchInstalledUPIApps(): Promise<string[]>;
  isPackageInstalled(packageId: string): Promise<boolean>;
  /** Whether the phone's download manager is switched on; undefined when nobody can tell. */
  isDownloadPackageEnabled(): Promise<boolean | undefined>;
  openApp(packageId: string): Promise<void>;
}
