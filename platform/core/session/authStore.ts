import { createReducer } from '@reduxjs/toolkit';
import { APP_TYPE } from '../constants';
import { InternetStatus } from '../events/InternetStatus';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import {
  type AppsFlyerData,
  actionTypes,
  type autoApplyReferral,
  type LocationVerdict,
  type setAllowedFlows,
  type setAppsFlyerData,
  type setIsInstantAddressVerified,
  type setUserAddress,
  type setUserData,
  type setUserInternetConnectivityStatus,
  type setUserLocation,
  type setUserLocationStatusInStore,
  type startSessionSucceed,
  type UserAddress,
  type UserData,
} from './authActions';

/** What the user gains by proving an address at once. */
export interface InstantAddress {
  isFeatureActive?: boolean;
  bonusToUserPercentage?: number;
  bonusAmount?: number;
}

export interface AuthState {
  isUserLoggedIn: boolean;
  /** "" while nobody is signed in. */
  userId: string;
  /** The lobby's line presents it. */
  sessionId?: string;
  autoAppliedReferralCode: string;
  isValidGeolocation: boolean;
  isValidGeolocationFailed: boolean;
  locationTime: number;
  skill: number;
  /** Properties of the sign-up event. */
  appFlyerStatus: AppsFlyerData | null;
  appFlyerData: AppsFlyerData | null;
  userSegment: string | null;
  isInternalUser?: boolean;
  language: null;
  haveReferral: boolean;
  firstTimeUser?: boolean;
  truecallerFlag: boolean;
  address?: UserAddress;
  /** The last location verdict. */
  location?: LocationVerdict;
  addressAllowedFlows?: string[];
  allowedFlows?: string[];
  isUsersLocationValidInCurrentSession: boolean;
  isConnected: InternetStatus;
  currentRoute: null;
  isInstantAddressVerified?: boolean;
  instantAddress: InstantAddress;
}

export const initStoreState: AuthState = {
  isUserLoggedIn: false,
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

interface SetInstantAddress {
  type: typeof actionTypes.SET_INSTANT_ADDRESS_VERIFICATION_DATA;
  payload: { instantAddress: InstantAddress };
}

const SIGN_UP_PROPERTIES = ['af_status', 'media_source', 'af_sub1', 'af_adset', 'campaign', 'shortlink'];

function getUserSegment({ vevoSegment, rummySegment, segment }: UserData): string | null {
  const appType = TorvexPlatform.getAppType();
  if (appType === APP_TYPE.CASUAL) return vevoSegment || null;
  if (appType === APP_TYPE.RUMMY) return rummySegment || null;
  return segment || null;
}

/** What a sign-in and a restored session tell alike. */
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
    .addCase(actionTypes.SET_USER_DATA, (state, { payload: { userData } }: ReturnType<typeof setUserData>) => {
      Object.assign(state, userFields(userData, userData.userId), { firstTimeUser: userData.isNewToBrand });
    })
    .addCase(actionTypes.LOGIN_FINISHED, (state) => {
      state.isUserLoggedIn = true;
    })
    .addCase(actionTypes.START_SESSION_SUCCEEDED, (state, { payload }: ReturnType<typeof startSessionSucceed>) => {
      const user = payload.response.data ?? {};
      Object.assign(state, userFields(user, user.loggedInUserId), { isUserLoggedIn: true });
    })
    .addCase(actionTypes.AUTO_APPLY_REFERRAL, (state, { payload }: ReturnType<typeof autoApplyReferral>) => {
      state.autoAppliedReferralCode = payload.referralCode;
    })
    .addCase(actionTypes.SET_TRUECALLER_FLAG, (state) => {
      state.truecallerFlag = true;
    })
    .addCase(actionTypes.SET_APPSFLYER_DATA, (state, { payload: { data } }: ReturnType<typeof setAppsFlyerData>) => {
      state.appFlyerData = data;
      state.appFlyerStatus = Object.fromEntries(
        SIGN_UP_PROPERTIES.filter((name) => data[name]).map((name) => [name, data[name]]),
      );
    })
    .addCase(actionTypes.GEOLOCATION_VALID, (state) => {
      state.isValidGeolocation = true;
      state.locationTime = Date.now();
    })
    .addCase(actionTypes.GEOLOCATION_INVALID, (state) => {
      state.isValidGeolocation = false;
      state.isValidGeolocationFailed = true;
      state.locationTime = Date.now();
    })
    .addCase(actionTypes.SET_USER_ADDRESS, (state, { payload: { address } }: ReturnType<typeof setUserAddress>) => {
      // An address once proved stays so until the user signs in anew.
      state.address = { ...address, verified: Boolean(state.address?.verified || address.verified) };
    })
    .addCase(actionTypes.SET_USER_LOCATION, (state, { payload }: ReturnType<typeof setUserLocation>) => {
      state.location = payload.location.data;
    })
    .addCase(actionTypes.SET_ALLOWED_FLOWS, (state, { payload }: ReturnType<typeof setAllowedFlows>) => {
      state.allowedFlows = payload.allowedFlows;
      state.addressAllowedFlows = payload.addressAllowedFlows;
    })
    .addCase(
      actionTypes.SET_USER_LOCATION_STATUS_IN_STORE,
      (state, { payload }: ReturnType<typeof setUserLocationStatusInStore>) => {
        state.isUsersLocationValidInCurrentSession = payload;
      },
    )
    .addCase(
      actionTypes.SET_USER_INTERNET_CONNECTIVITY_STATUS,
      (state, { payload }: ReturnType<typeof setUserInternetConnectivityStatus>) => {
        state.isConnected = payload;
      },
    )
    .addCase(actionTypes.SET_INSTANT_ADDRESS_VERIFICATION_DATA, (state, { payload }: SetInstantAddress) => {
      const { isFeatureActive, bonusToUserPercentage, bonusAmount } = payload.instantAddress;
      state.instantAddress = { isFeatureActive, bonusToUserPercentage, bonusAmount };
    })
    .addCase(
      actionTypes.SET_IS_INSTANT_ADDRESS_VERIFIED,
      (state, { payload }: ReturnType<typeof setIsInstantAddressVerified>) => {
        state.isInstantAddressVerified = payload.isInstantAddressVerified;
      },
    )
    // The network is the phone's, whoever is signed in.
    .addCase(actionTypes.LOGOUT_USER_SUCCEEDED, ({ isConnected }) => ({ ...initStoreState, isConnected })),
);
