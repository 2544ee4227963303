/** The host app's look at the other apps of the phone. Apps go by their package ids. */
export interface InstalledApps {
  fetchUserInstalledApps(): Promise<string[]>;
  /** The apps that take UPI payments. */
  fetchInstalledUPIApps(): Promise<string[]>;
  isPackageInstalled(packageId: string): Promise<boolean>;
  openApp(packageId: string): Promise<void>;
}
