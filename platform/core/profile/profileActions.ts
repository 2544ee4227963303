import { createAction } from '@reduxjs/toolkit';
import type { ApiResult } from '../http/ApiResult';
import { actionWith } from '../store/actionWith';

/** Called when the request has ended and the store is updated. */
export type ResultCallback = (result: ApiResult) => void;

/** The fields to change. The others stay as they are. */
export interface ProfileUpdate {
  mobileNumber?: string;
  displayName?: string;
  firstName?: string;
  lastName?: string;
  emailId?: string;
  language?: string;
}

/** Requests all balances. Features call `refreshMoney` instead, which dispatches this action. */
export const fetchCashProfileDataAction = actionWith('TORVEX_FETCH_CASH_PROFILE_DATA', (callback?: ResultCallback) => ({
  callback,
}));

/** Requests the player's personal data, with some of the balances. */
export const fetchProfileDataAction = actionWith('TORVEX_FETCH_PROFILE_DATA', (callback?: ResultCallback) => ({
  callback,
}));

/** Requests the balances that the lobby's header shows. */
export const fetchCurrentBalanceAction = actionWith('TORVEX_FETCH_CURRENT_BALANCE', (callback?: ResultCallback) => ({
  callback,
}));

export const updateProfileDataAction = actionWith(
  'TORVEX_UPDATE_PROFILE_DATA',
  (requestData: ProfileUpdate, callback?: ResultCallback) => ({ requestData, callback }),
);

export const fetchInfluencerStatus = createAction('TORVEX_GET_INFLUENCER_STATUS');

/** Adds an email address that needs no verification, because it comes from the player's Google account. */
export const addGoogleMail = actionWith(
  'TORVEX_ADD_GOOGLE_MAIL',
  (payload: { googleAuthToken: string }, callback?: ResultCallback) => ({ payload, callback }),
);

/** Clears the results of the last profile update. */
export const resetStatusStatesAction = createAction('TORVEX_RESET_PROFILE_STATUS_STATES');

/** Requests what the lobby's side menu shows. */
export const fetchHamburgerProfileDataAction = createAction('TORVEX_FETCH_HAMBURGER_PROFILE_DATA');

/** Takes a code of KYC_STATUS_CODE. */
export const setKycStatus = actionWith('TORVEX_SET_KYC_STATUS', (status: number) => ({ status }));

/** Currently unused. */
export const setKycChangeStatus = actionWith('TORVEX_SET_KYC_CHANGE_STATUS', (status: boolean) => ({ status }));

/** Records that the request for the user's group in an A/B test of add cash has ended. */
export const setAddCashExpData = createAction('ADD_CASH_EXPERIMENT_DATA');
