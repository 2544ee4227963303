import type { ApiResult } from '../http/ApiResult';

export const ActionTypes = {
  SET_USER_DATA: 'SET_USER_DATA',
  FETCH_CASH_PROFILE_DATA: 'TORVEX_FETCH_CASH_PROFILE_DATA',
  FETCH_CASH_PROFILE_DATA_SUCCESS: 'TORVEX_FETCH_CASH_PROFILE_DATA_SUCCESS',
  FETCH_PROFILE_DATA: 'TORVEX_FETCH_PROFILE_DATA',
  FETCH_PROFILE_DATA_SUCCESS: 'TORVEX_FETCH_PROFILE_DATA_SUCCESS',
  FETCH_CURRENT_BALANCE: 'TORVEX_FETCH_CURRENT_BALANCE',
  FETCH_CURRENT_BALANCE_SUCCESS: 'TORVEX_FETCH_CURRENT_BALANCE_SUCCESS',
  UPDATE_PROFILE_DATA: 'TORVEX_UPDATE_PROFILE_DATA',
  UPDATE_PROFILE_DATA_SUCCESS: 'TORVEX_UPDATE_PROFILE_DATA_SUCCESS',
  UPDATE_PROFILE_DATA_FAILURE: 'TORVEX_UPDATE_PROFILE_DATA_FAILURE',
  GET_INFLUENCER_STATUS: 'TORVEX_GET_INFLUENCER_STATUS',
  GET_INFLUENCER_STATUS_SUCCESS: 'TORVEX_GET_INFLUENCER_STATUS_SUCCESS',
  GET_INFLUENCER_STATUS_FAILURE: 'TORVEX_GET_INFLUENCER_STATUS_FAILURE',
  ADD_GOOGLE_MAIL: 'TORVEX_ADD_GOOGLE_MAIL',
  ADD_GOOGLE_MAIL_SUCCESS: 'TORVEX_ADD_GOOGLE_MAIL_SUCCESS',
  ADD_GOOGLE_MAIL_FAILURE: 'TORVEX_ADD_GOOGLE_MAIL_FAILURE',
  RESET_STATUS_STATES: 'TORVEX_RESET_PROFILE_STATUS_STATES',
  FETCH_HAMBURGER_PROFILE_DATA: 'TORVEX_FETCH_HAMBURGER_PROFILE_DATA',
  FETCH_HAMBURGER_PROFILE_DATA_SUCCESS: 'TORVEX_FETCH_HAMBURGER_PROFILE_DATA_SUCCESS',
  SET_KYC_STATUS: 'TORVEX_SET_KYC_STATUS',
  SET_KYC_CHANGE_STATUS: 'TORVEX_SET_KYC_CHANGE_STATUS',
  ADD_CASH_EXPERIMENT_DATA: 'ADD_CASH_EXPERIMENT_DATA',
} as const;

/** Called once the request has ended, after the store has changed. */
export type ResultCallback = (result: ApiResult) => void;

/** Only what is given changes. */
export interface ProfileUpdate {
  mobileNumber?: string;
  displayName?: string;
  firstName?: string;
  lastName?: string;
  emailId?: string;
  language?: string;
}

export const fetchCashProfileDataAction = (callback?: ResultCallback) => ({
  type: ActionTypes.FETCH_CASH_PROFILE_DATA,
  callback,
});

export const fetchProfileDataAction = (callback?: ResultCallback) => ({
  type: ActionTypes.FETCH_PROFILE_DATA,
  callback,
});

export const fetchCurrentBalanceAction = (callback?: ResultCallback) => ({
  type: ActionTypes.FETCH_CURRENT_BALANCE,
  callback,
});

export const updateProfileDataAction = (requestData: ProfileUpdate, callback?: ResultCallback) => ({
  type: ActionTypes.UPDATE_PROFILE_DATA,
  requestData,
  callback,
});

export const fetchInfluencerStatus = () => ({ type: ActionTypes.GET_INFLUENCER_STATUS });

export const addGoogleMail = (payload: { googleAuthToken: string }, callback?: ResultCallback) => ({
  type: ActionTypes.ADD_GOOGLE_MAIL,
  payload,
  callback,
});

export const resetStatusStatesAction = () => ({ type: ActionTypes.RESET_STATUS_STATES });

export const fetchHamburgerProfileDataAction = () => ({ type: ActionTypes.FETCH_HAMBURGER_PROFILE_DATA });

/** A code of KYC_STATUS_CODE. */
export const setKycStatus = (status: number) => ({ type: ActionTypes.SET_KYC_STATUS, status });

export const setKycChangeStatus = (status: boolean) => ({ type: ActionTypes.SET_KYC_CHANGE_STATUS, status });

/** Marks that the add-cash experiment has been fetched. */
export const setAddCashExpData = () => ({ type: ActionTypes.ADD_CASH_EXPERIMENT_DATA });
