import { SentryProvider } from '../analytics/SentryProvider';
import { sendCTEvent } from '../analytics/sendCTEvent';
import { identifyUser } from '../analytics/trackAnalyticsEvent';
import type { SESSION_STATUS } from '../constants';
import type { InternetStatus } from '../events/InternetStatus';
import { AuthenticationEventsCT } from './AuthenticationEventsCT';

export const actionTypes = {
  SET_USER_DATA: 'SET_USER_DATA',
  LOGIN_FINISHED: 'LOGIN_FINISHED',
  START_SESSION: 'START_SESSION',
  START_SESSION_SUCCEEDED: 'TORVEX_START_SESSION_SUCCEEDED',
  START_SESSION_FAILED: 'TORVEX_START_SESSION_FAILED',
  LOGOUT_USER: 'LOGOUT_USER',
  LOGOUT_USER_SUCCEEDED: 'LOGOUT_USER_SUCCEEDED',
  AUTO_APPLY_REFERRAL: 'AUTO_APPLY_REFERRAL',
  SET_TRUECALLER_FLAG: 'SET_TRUECALLER_FLAG',
  SET_APPSFLYER_DATA: 'SET_APPFLYER_DATA',
  VALIDATE_GEOLOCATION: 'TORVEX_VALIDATE_GEOLOCATION',
  VALIDATE_STATELOCATION: 'TORVEX_VALIDATE_STATELOCATION',
  GEOLOCATION_VALID: 'TORVEX_GEOLOCATION_VALID',
  GEOLOCATION_INVALID: 'TORVEX_GEOLOCATION_INVALID',
  SET_USER_ADDRESS: 'TORVEX_SET_USER_ADDRESS',
  SET_USER_LOCATION: 'TORVEX_SET_USER_LOCATION',
  SET_ALLOWED_FLOWS: 'TORVEX_SET_ALLOWED_FLOWS',
  SET_USER_LOCATION_STATUS_IN_STORE: 'SET_USER_LOCATION_STATUS_IN_STORE',
  SET_USER_INTERNET_CONNECTIVITY_STATUS: 'SET_USER_INTERNET_CONNECTIVITY_STATUS',
  FETCH_INSTANT_ADDRESS_VERIFICATION_DATA: 'FETCH_INSTANT_ADDRESS_VERIFICATION_DATA',
  SET_INSTANT_ADDRESS_VERIFICATION_DATA: 'FETCH_INSTANT_ADDRESS_VERIFICATION_DATA_SUCCESS',
  SET_IS_INSTANT_ADDRESS_VERIFIED: 'SET_IS_INSTANT_ADDRESS_VERIFIED',
} as const;

/** An address as the server holds it; fields beside these are kept as they come. */
export interface UserAddress {
  state?: string;
  verified?: boolean;
  allowedFlows?: string[];
  [field: string]: unknown;
}

/** May the user play for money at this place? */
export interface LocationVerdict {
  blockType?: string;
  /** Source ids of the flows that stay open under a partial block. */
  allowedFlows?: string[];
  isStrict?: boolean;
  state?: string;
  country?: string;
  address?: UserAddress;
}

interface SignedInUser {
  sid?: string;
  skill?: number;
  internalUser?: boolean;
  isInstantAddressVerified?: boolean;
  address?: UserAddress;
  vevoSegment?: string;
  rummySegment?: string;
  segment?: string;
}

/** The user's record in the sign-in reply. */
export interface UserData extends SignedInUser {
  userId?: number;
  isNewToBrand?: boolean;
  mobile?: string;
  /** Address of the profile picture. */
  img?: string;
}

/** The body of a session reply. */
export interface SessionResponse {
  data?: SignedInUser & { loggedInUserId?: number };
}

/** What the attribution SDK knows of the installation. */
export type AppsFlyerData = Record<string, unknown>;

export const setUserData = (userData: UserData) => ({ type: actionTypes.SET_USER_DATA, payload: { userData } });

export const loginFinished = () => ({ type: actionTypes.LOGIN_FINISHED });

export const startSession = (callback?: (status: SESSION_STATUS) => void) => ({
  type: actionTypes.START_SESSION,
  payload: { callback },
});

export function startSessionSucceed(response: SessionResponse) {
  const userId = response.data?.loggedInUserId;
  if (userId) {
    identifyUser(String(userId));
    SentryProvider.setUser(String(userId));
  }
  return { type: actionTypes.START_SESSION_SUCCEEDED, payload: { response } };
}

/** `sessionExpired`: the server has already ended the session and need not be told. */
export const logoutUser = (sessionExpired = false) => ({ type: actionTypes.LOGOUT_USER, payload: { sessionExpired } });

export function logoutUserSucceed() {
  sendCTEvent(AuthenticationEventsCT.LOGOUT_SUCCESS);
  return { type: actionTypes.LOGOUT_USER_SUCCEEDED };
}

export const autoApplyReferral = (referralCode: string) => ({
  type: actionTypes.AUTO_APPLY_REFERRAL,
  payload: { referralCode },
});

export const setTruecallerFlag = () => ({ type: actionTypes.SET_TRUECALLER_FLAG });

export const setAppsFlyerData = (data: AppsFlyerData) => ({ type: actionTypes.SET_APPSFLYER_DATA, payload: { data } });

/** `httpStatus` is absent when the request failed. */
export type GeolocationSuccess = (
  valid: boolean,
  restricted: boolean,
  httpStatus: number | undefined,
  durationMs: number,
  fromRestrictedModal: boolean,
  country?: string,
) => void;
export type LocationError = (error: unknown, httpStatus?: number) => void;

export const validateGeolocationAction = (
  latitude: number,
  longitude: number,
  locationCheckSrc: string,
  onSuccess?: GeolocationSuccess,
  onError?: LocationError,
) => ({ type: actionTypes.VALIDATE_GEOLOCATION, latitude, longitude, locationCheckSrc, onSuccess, onError });

export const validateStatelocationAction = (
  state: string,
  locationCheckSrc: { src: string },
  onSuccess?: GeolocationSuccess,
  onError?: LocationError,
  fromRestrictedModal?: boolean,
) => ({ type: actionTypes.VALIDATE_STATELOCATION, state, locationCheckSrc, onSuccess, onError, fromRestrictedModal });

export const setGeoLocationValid = () => ({ type: actionTypes.GEOLOCATION_VALID });
export const setGeoLocationInvalid = () => ({ type: actionTypes.GEOLOCATION_INVALID });

export const setUserAddress = (address: UserAddress) => ({ type: actionTypes.SET_USER_ADDRESS, payload: { address } });

export const setUserLocation = (location: { data?: LocationVerdict }) => ({
  type: actionTypes.SET_USER_LOCATION,
  payload: { location },
});

export const setAllowedFlows = (allowedFlows?: string[], addressAllowedFlows?: string[]) => ({
  type: actionTypes.SET_ALLOWED_FLOWS,
  payload: { allowedFlows, addressAllowedFlows },
});

export const setUserLocationStatusInStore = (isValidInThisSession: boolean) => ({
  type: actionTypes.SET_USER_LOCATION_STATUS_IN_STORE,
  payload: isValidInThisSession,
});

export const setUserInternetConnectivityStatus = (status: InternetStatus) => ({
  type: actionTypes.SET_USER_INTERNET_CONNECTIVITY_STATUS,
  payload: status,
});

export const fetchInstantAddressVerificationData = () => ({
  type: actionTypes.FETCH_INSTANT_ADDRESS_VERIFICATION_DATA,
});

export const setIsInstantAddressVerified = (isInstantAddressVerified: boolean) => ({
  type: actionTypes.SET_IS_INSTANT_ADDRESS_VERIFIED,
  payload: { isInstantAddressVerified },
});
