/** Access to the other apps on the phone, which are identified by their package ids. */
export interface InstalledApps {
  /** Returns all apps that the user has installed. */
  fetchUserInstalledApps(): Promise<string[]>;
  /** Returns the apps that accept UPI payments. */
  fetchInstalledUPIApps(): Promise<string[]>;
  isPackageInstalled(packageId: string): Promise<boolean>;
  openApp(packageId: string): Promise<void>;
}
