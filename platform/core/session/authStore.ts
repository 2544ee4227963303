import { createReducer } from '@reduxjs/toolkit';
import { APP_TYPE } from '../constants';
import { InternetStatus } from '../events/InternetStatus';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import {
  type AppsFlyerData,
  autoApplyReferral,
  type InstantAddress,
  type LocationVerdict,
  loginFinished,
  logoutUser,
  logoutUserSucceed,
  setAllowedFlows,
  setAppsFlyerData,
  setGeoLocationInvalid,
  setGeoLocationValid,
  setInstantAddressVerificationData,
  setIsInstantAddressVerified,
  setTruecallerFlag,
  setUserAddress,
  setUserData,
  setUserInternetConnectivityStatus,
  setUserLocation,
  setUserLocationStatusInStore,
  startSessionSucceed,
  type UserAddress,
  type UserData,
} from './authActions';

interface AuthState {
  isUserLoggedIn: boolean;
  /** True from the request to log out until the user is signed out. */
  isLoggingOut: boolean;
  /** "" while no user is signed in. */
  userId: string;
  /** Authenticates the lobby socket. */
  sessionId?: string;
  /** From the invitation link that opened the app, or "". */
  autoAppliedReferralCode: string;
  appFlyerData: AppsFlyerData | null;
  /** The part of `appFlyerData` that is reported after a sign-up. */
  appFlyerStatus: AppsFlyerData | null;
  userSegment: string | null;
  /** Whether the account belongs to the staff, who cannot play for money. */
  isInternalUser?: boolean;
  /** The `isNewToBrand` of the last sign-in. False if the session was restored at launch. */
  firstTimeUser?: boolean;
  /** Whether this device offers sign-in with one tap, without a code. */
  truecallerFlag: boolean;
  address?: UserAddress;
  isConnected: InternetStatus;
  isInstantAddressVerified?: boolean;
  instantAddress: InstantAddress;
  location?: LocationVerdict;

  // Nothing reads the remaining fields.
  skill: number;
  language: null;
  haveReferral: boolean;
  currentRoute: null;
  isValidGeolocation: boolean;
  isValidGeolocationFailed: boolean;
  locationTime: number;
  allowedFlows?: string[];
  addressAllowedFlows?: string[];
  isUsersLocationValidInCurrentSession: boolean;
}

export const initStoreState: AuthState = {
  isUserLoggedIn: false,
  isLoggingOut: false,
  userId: '',
  sessionId: '',
  autoAppliedReferralCode: '',
  isValidGeolocation: false,
  isValidGeolocationFailed: false,
  locationTime: Date.now(),
  skill: 1,
  appFlyerStatus: null,
  appFlyerData: null,
  userSegment: null,
  isInternalUser: false,
  language: null,
  haveReferral: false,
  firstTimeUser: false,
  truecallerFlag: false,
  address: {},
  location: {},
  addressAllowedFlows: [],
  allowedFlows: [],
  isUsersLocationValidInCurrentSession: false,
  isConnected: InternetStatus.CONNECTED,
  currentRoute: null,
  isInstantAddressVerified: false,
  instantAddress: { isFeatureActive: false, bonusToUserPercentage: 0, bonusAmount: 0 },
};

const SIGN_UP_PROPERTIES = ['af_status', 'media_source', 'af_sub1', 'af_adset', 'campaign', 'shortlink'];

function getUserSegment({ vevoSegment, rummySegment, segment }: UserData): string | null {
  const appType = TorvexPlatform.getAppType();
  if (appType === APP_TYPE.CASUAL) return vevoSegment || null;
  if (appType === APP_TYPE.RUMMY) return rummySegment || null;
  return segment || null;
}

/** The fields that a sign-in and a restored session have in common. */
const userFields = (user: UserData, userId?: number) => ({
  userId: userId ? String(userId) : '',
  sessionId: user.sid,
  skill: Math.abs(user.skill || 1),
  userSegment: getUserSegment(user),
  address: user.address,
  isInternalUser: user.internalUser,
  isInstantAddressVerified: user.isInstantAddressVerified,
});

export const authReducer = createReducer(initStoreState, (builder) =>
  builder
    .addCase(setUserData, (state, { payload: { userData } }) => {
      Object.assign(state, userFields(userData, userData.userId), { firstTimeUser: userData.isNewToBrand });
    })
    .addCase(loginFinished, (state) => {
      state.isUserLoggedIn = true;
    })
    .addCase(startSessionSucceed, (state, { payload }) => {
      const user = payload.response.data ?? {};
      Object.assign(state, userFields(user, user.loggedInUserId), { isUserLoggedIn: true });
    })
    .addCase(autoApplyReferral, (state, { payload }) => {
      state.autoAppliedReferralCode = payload.referralCode;
    })
    .addCase(setTruecallerFlag, (state) => {
      state.truecallerFlag = true;
    })
    .addCase(setAppsFlyerData, (state, { payload: { data } }) => {
      state.appFlyerData = data;
      state.appFlyerStatus = Object.fromEntries(
        SIGN_UP_PROPERTIES.filter((name) => data[name]).map((name) => [name, data[name]]),
      );
    })
    .addCase(setGeoLocationValid, (state) => {
      state.isValidGeolocation = true;
      state.locationTime = Date.now();
    })
    .addCase(setGeoLocationInvalid, (state) => {
      state.isValidGeolocation = false;
      state.isValidGeolocationFailed = true;
      state.locationTime = Date.now();
    })
    .addCase(setUserAddress, (state, { payload: { address } }) => {
      // A verified address stays verified until the next sign-in.
      state.address = { ...address, verified: Boolean(state.address?.verified || address.verified) };
    })
    .addCase(setUserLocation, (state, { payload }) => {
      state.location = payload.location.data;
    })
    .addCase(setAllowedFlows, (state, { payload }) => {
      state.allowedFlows = payload.allowedFlows;
      state.addressAllowedFlows = payload.addressAllowedFlows;
    })
    .addCase(setUserLocationStatusInStore, (state, { payload }) => {
      state.isUsersLocationValidInCurrentSession = payload;
    })
    .addCase(setUserInternetConnectivityStatus, (state, { payload }) => {
      state.isConnected = payload;
    })
    .addCase(setInstantAddressVerificationData, (state, { payload }) => {
      const { isFeatureActive, bonusToUserPercentage, bonusAmount } = payload.instantAddress;
      state.instantAddress = { isFeatureActive, bonusToUserPercentage, bonusAmount };
    })
    .addCase(setIsInstantAddressVerified, (state, { payload }) => {
      state.isInstantAddressVerified = payload.isInstantAddressVerified;
    })
    .addCase(logoutUser, (state) => {
      state.isLoggingOut = true;
    })
    // The connection state belongs to the device, not to the user.
    .addCase(logoutUserSucceed, ({ isConnected }) => ({ ...initStoreState, isConnected })),
);
