export const ActionTypes = { SAVE_INSTALLED_APPS_INFO: 'SAVE_INSTALLED_APPS_INFO' } as const;

/** A payment app on the phone, as the payment SDK tells of it. */
export interface InstalledApp {
  packageName: string;
  [field: string]: unknown;
}

export const saveInstalledAppsInfo = (payload: { apps: InstalledApp[]; packages: string[] }) => ({
  type: ActionTypes.SAVE_INSTALLED_APPS_INFO,
  payload,
});
