import { createReducer } from '@reduxjs/toolkit';
import { ActionTypes, type InstalledApp, type saveInstalledAppsInfo } from './paymentActions';

export interface PaymentState {
  installedApps: InstalledApp[];
  installedPackages: string[];
}

const initialState: PaymentState = { installedApps: [], installedPackages: [] };

/** Which payment apps are there is the phone's affair: a logout leaves them. */
export const paymentReducers = createReducer(initialState, (builder) =>
  builder.addCase(
    ActionTypes.SAVE_INSTALLED_APPS_INFO,
    (_state, { payload }: ReturnType<typeof saveInstalledAppsInfo>) => ({
      installedApps: payload.apps,
      installedPackages: payload.packages,
    }),
  ),
);
