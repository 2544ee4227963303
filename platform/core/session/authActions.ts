import { createAction } from '@reduxjs/toolkit';
import { SentryProvider } from '../analytics/SentryProvider';
import { sendCTEvent } from '../analytics/sendCTEvent';
import { identifyUser } from '../analytics/trackAnalyticsEvent';
import type { SESSION_STATUS } from '../constants';
import type { InternetStatus } from '../events/InternetStatus';
import { actionWith } from '../store/actionWith';
import { AuthenticationEventsCT } from './AuthenticationEventsCT';

/** An address as stored by the server. Any other fields are kept unchanged. */
export interface UserAddress {
  state?: string;
  verified?: boolean;
  allowedFlows?: string[];
  [field: string]: unknown;
}

/** The server's decision whether the user may play for money at this location. */
export interface LocationVerdict {
  /** "none", "partial" or "full". */
  blockType?: string;
  /** The source ids of the flows that a partial block still allows. */
  allowedFlows?: string[];
  isStrict?: boolean;
  state?: string;
  country?: string;
  address?: UserAddress;
}

interface SignedInUser {
  /** The session's id. */
  sid?: string;
  skill?: number;
  /** Whether the account belongs to the staff, who cannot play for money. */
  internalUser?: boolean;
  isInstantAddressVerified?: boolean;
  address?: UserAddress;
  /** The user's group for marketing, one per game. */
  vevoSegment?: string;
  rummySegment?: string;
  segment?: string;
}

/** The user's record in the sign-in response. */
export interface UserData extends SignedInUser {
  userId?: number;
  /** Whether the user is new enough to enter a referral code. */
  isNewToBrand?: boolean;
  mobile?: string;
  /** URL of the profile picture. */
  img?: string;
}

/** The body of a session response. */
export interface SessionResponse {
  data?: SignedInUser & { loggedInUserId?: number };
}

/** What the user gains by verifying an address immediately. */
export interface InstantAddress {
  isFeatureActive?: boolean;
  bonusToUserPercentage?: number;
  bonusAmount?: number;
}

/** The attribution SDK's data about this installation. */
export type AppsFlyerData = Record<string, unknown>;

/** Stores the user after signing in. The sign-in may continue with a referral code, until `loginFinished`. */
export const setUserData = createAction('SET_USER_DATA', (userData: UserData) => ({ payload: { userData } }));

export const loginFinished = createAction('LOGIN_FINISHED');

/** Restores the session at launch. The callback gets the outcome. */
export const startSession = createAction('START_SESSION', (callback?: (status: SESSION_STATUS) => void) => ({
  payload: { callback },
}));

export const startSessionSucceed = createAction('TORVEX_START_SESSION_SUCCEEDED', (response: SessionResponse) => {
  const userId = response.data?.loggedInUserId;
  if (userId) {
    identifyUser(String(userId));
    SentryProvider.setUser(String(userId));
  }
  return { payload: { response } };
});

/** `sessionExpired`: the server has already ended the session, so it need not be notified. */
export const logoutUser = createAction('LOGOUT_USER', (sessionExpired?: boolean) => ({
  payload: { sessionExpired: Boolean(sessionExpired) },
}));

export const logoutUserSucceed = createAction('LOGOUT_USER_SUCCEEDED', () => {
  sendCTEvent(AuthenticationEventsCT.LOGOUT_SUCCESS);
  return { payload: undefined };
});

/** Stores the referral code of the invitation link that opened the app. */
export const autoApplyReferral = createAction('AUTO_APPLY_REFERRAL', (referralCode: string) => ({
  payload: { referralCode },
}));

/** Stores that this device offers sign-in with one tap, without a code. */
export const setTruecallerFlag = createAction('SET_TRUECALLER_FLAG');

export const setAppsFlyerData = createAction('SET_APPFLYER_DATA', (data: AppsFlyerData) => ({ payload: { data } }));

/** The first two are both false if the location could not be checked. No `httpStatus` means that the request failed. */
type GeolocationSuccess = (
  isAllowed: boolean,
  isRestricted: boolean,
  httpStatus: number | undefined,
  durationMs: number,
  fromRestrictedModal: boolean,
  country?: string,
) => void;
type LocationError = (error: unknown, httpStatus?: number) => void;

/** Asks whether the user may play for money at these coordinates. The source is the flow that asks. */
export const validateGeolocationAction = actionWith(
  'TORVEX_VALIDATE_GEOLOCATION',
  (
    latitude: number,
    longitude: number,
    locationCheckSrc: string,
    onSuccess?: GeolocationSuccess,
    onError?: LocationError,
  ) => ({ latitude, longitude, locationCheckSrc, onSuccess, onError }),
);

/** Asks the same about a state that the user has chosen. Currently unused. */
export const validateStatelocationAction = actionWith(
  'TORVEX_VALIDATE_STATELOCATION',
  (
    state: string,
    locationCheckSrc: { src: string },
    onSuccess?: GeolocationSuccess,
    onError?: LocationError,
    fromRestrictedModal?: boolean,
  ) => ({ state, locationCheckSrc, onSuccess, onError, fromRestrictedModal }),
);

// These two store the outcome of a location check. Nothing reads it: the flow that asked gets it through `onSuccess`.
export const setGeoLocationValid = createAction('TORVEX_GEOLOCATION_VALID');
export const setGeoLocationInvalid = createAction('TORVEX_GEOLOCATION_INVALID');

export const setUserAddress = createAction('TORVEX_SET_USER_ADDRESS', (address: UserAddress) => ({
  payload: { address },
}));

/** Stores the location, with the server's decision on it. */
export const setUserLocation = createAction('TORVEX_SET_USER_LOCATION', (location: { data?: LocationVerdict }) => ({
  payload: { location },
}));

/** Stores which flows the location and the address allow. Nothing reads it. */
export const setAllowedFlows = createAction(
  'TORVEX_SET_ALLOWED_FLOWS',
  (allowedFlows?: string[], addressAllowedFlows?: string[]) => ({ payload: { allowedFlows, addressAllowedFlows } }),
);

/** Stores whether the user has passed a location check since signing in. Nothing reads it. */
export const setUserLocationStatusInStore = createAction(
  'SET_USER_LOCATION_STATUS_IN_STORE',
  (isValidInThisSession: boolean) => ({ payload: isValidInThisSession }),
);

export const setUserInternetConnectivityStatus = createAction(
  'SET_USER_INTERNET_CONNECTIVITY_STATUS',
  (status: InternetStatus) => ({ payload: status }),
);

export const fetchInstantAddressVerificationData = createAction('FETCH_INSTANT_ADDRESS_VERIFICATION_DATA');

export const setIsInstantAddressVerified = createAction(
  'SET_IS_INSTANT_ADDRESS_VERIFIED',
  (isInstantAddressVerified: boolean) => ({ payload: { isInstantAddressVerified } }),
);

export const setInstantAddressVerificationData = createAction<{ instantAddress: InstantAddress }>(
  'FETCH_INSTANT_ADDRESS_VERIFICATION_DATA_SUCCESS',
);
