import { createReducer } from '@reduxjs/toolkit';
import { type InstalledApp, saveInstalledAppsInfo } from './paymentActions';

interface PaymentState {
  installedApps: InstalledApp[];
  installedPackages: string[];
}

const initialState: PaymentState = { installedApps: [], installedPackages: [] };

/** Keeps the payment apps on the device, which add cash offers. They don't belong to a user, so a logout keeps them. */
export const paymentReducers = createReducer(initialState, (builder) =>
  builder.addCase(saveInstalledAppsInfo, (_state, { payload }) => ({
    installedApps: payload.apps,
    installedPackages: payload.packages,
  })),
);
