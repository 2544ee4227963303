import { createReducer } from '@reduxjs/toolkit';
import { type InstalledApp, saveInstalledAppsInfo } from './paymentActions';

interface PaymentState {
  installedApps: InstalledApp[];
  installedPackages: string[];
}

const initialState: PaymentState = { installedApps: [], installedPackages: [] };

/** Which payment apps are there is the phone's affair: a logout leaves them. */
export const paymentReducers = createReducer(initialState, (builder) =>
  builder.addCase(saveInstalledAppsInfo, (_state, { payload }) => ({
    installedApps: payload.apps,
    installedPackages: payload.packages,
  })),
);
