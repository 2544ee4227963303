import { createReducer } from '@reduxjs/toolkit';
import { type InstalledApp, saveInstalledAppsInfo } from './paymentActions';

interface PaymentState {
  installedApps: InstalledApp[];
  installedPackages: string[];
}

const initialState: PaymentState = { installedApps: [], installedPackages: [] };

/** The installed payment apps belong to the device, not the user, so a logout keeps them. */
export const paymentReducers = createReducer(initialState, (builder) =>
  builder.addCase(saveInstalledAppsInfo, (_state, { payload }) => ({
    installedApps: payload.apps,
    installedPackages: payload.packages,
  })),
);
