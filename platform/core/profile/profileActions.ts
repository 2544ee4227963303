import { createAction } from '@reduxjs/toolkit';
import type { ApiResult } from '../http/ApiResult';
import { actionWith } from '../store/actionWith';

/** Called when the request has ended and the store is updated. */
export type ResultCallback = (result: ApiResult) => void;

/** Only the given fields change. */
export interface ProfileUpdate {
  mobileNumber?: string;
  displayName?: string;
  firstName?: string;
  lastName?: string;
  emailId?: string;
  language?: string;
}

export const fetchCashProfileDataAction = actionWith('TORVEX_FETCH_CASH_PROFILE_DATA', (callback?: ResultCallback) => ({
  callback,
}));

export const fetchProfileDataAction = actionWith('TORVEX_FETCH_PROFILE_DATA', (callback?: ResultCallback) => ({
  callback,
}));

export const fetchCurrentBalanceAction = actionWith('TORVEX_FETCH_CURRENT_BALANCE', (callback?: ResultCallback) => ({
  callback,
}));

export const updateProfileDataAction = actionWith(
  'TORVEX_UPDATE_PROFILE_DATA',
  (requestData: ProfileUpdate, callback?: ResultCallback) => ({ requestData, callback }),
);

export const fetchInfluencerStatus = createAction('TORVEX_GET_INFLUENCER_STATUS');

export const addGoogleMail = actionWith(
  'TORVEX_ADD_GOOGLE_MAIL',
  (payload: { googleAuthToken: string }, callback?: ResultCallback) => ({ payload, callback }),
);

export const resetStatusStatesAction = createAction('TORVEX_RESET_PROFILE_STATUS_STATES');

export const fetchHamburgerProfileDataAction = createAction('TORVEX_FETCH_HAMBURGER_PROFILE_DATA');

/** Takes a code of KYC_STATUS_CODE. */
export const setKycStatus = actionWith('TORVEX_SET_KYC_STATUS', (status: number) => ({ status }));

export const setKycChangeStatus = actionWith('TORVEX_SET_KYC_CHANGE_STATUS', (status: boolean) => ({ status }));

/** Marks the add-cash experiment as fetched. */
export const setAddCashExpData = createAction('ADD_CASH_EXPERIMENT_DATA');
