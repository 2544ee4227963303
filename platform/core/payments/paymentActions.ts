import { createAction } from '@reduxjs/toolkit';

/** A payment app on the device, as reported by the payment SDK. */
export interface InstalledApp {
  packageName: string;
  [field: string]: unknown;
}

export const saveInstalledAppsInfo = createAction<{ apps: InstalledApp[]; packages: string[] }>(
  'SAVE_INSTALLED_APPS_INFO',
);
