import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { type EventName, eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { INFLUENCER_STATUS } from '@/platform/core/constants';
import { getAppsFlyerUserProperties } from '@/platform/core/deviceUtils/getAppsFlyerUserProperties';
import { NetInfoLogger } from '@/platform/core/events/NetInfoLogger';
import { AuthenticationEventsCT } from '@/platform/core/session/AuthenticationEventsCT';
import { platformState } from '@/platform/core/store/platformState';
import { isFreeApp } from '@/platform/core/utils/editions';
import type { SignedInUser } from './SignedInUser';

/** Analytics events of the sign-in. Reports rely on the names of events and properties, even on misspelt ones. */

/** Product analytics, category "AUTHENTICATION". */
const AuthenticationEvents = eventNames('analytics', {
  MPF_TRUECALLER_PRESENT: 'MPF_TRUECALLER_PRESENT',
  MPF_TRUECALLER_RESPONSE: 'MPF_TRUECALLER_RESPONSE',
  MPF_TRUECALLER_API_RESPONSE: 'MPF_TRUECALLER_API_RESPONSE',
  MPF_TRUECALLER_SKIP: 'MPF_TRUECALLER_SKIP',
  MPF_TRUECALLER_CONTINUE: 'MPF_TRUECALLER_CONTINUE',
  MPF_TRUECALLER_ONE_TAP_LOGIN_CLICK: 'MPF_TRUECALLER_ONE_TAP_LOGIN_CLICK',
  MPF_PHONE_NUMBER_ENTRY_PAGE_LOAD: 'MPF_PHONE_NUMBER_ENTRY_PAGE_LOAD',
  MPF_HAVE_REFERRAL_TICK: 'MPF_HAVE_REFERRAL_TICK',
  MPF_PHONE_NUMBER_ENTERED: 'MPF_PHONE_NUMBER_ENTERED',
  MPF_REQUEST_OTP_FAILED: 'MPF_REQUEST_OTP_FAILED',
  MPF_OTP_ENTRY_PAGE_LOAD: 'MPF_OTP_ENTRY_PAGE_LOAD',
  MPF_OTP_ENTERED: 'MPF_OTP_ENTERED',
  MPF_OTP_STATUS: 'MPF_OTP_STATUS',
  MPF_RESEND_OTP: 'MPF_RESEND_OTP',
  MPF_LOGIN_SUCCESS: 'MPF_LOGIN_SUCCESS',
  MPF_SIGNUP_SUCCESS: 'MPF_SIGNUP_SUCCESS',
  MPF_REFERRAL_CODE_PAGE_LOAD: 'MPF_REFERRAL_CODE_PAGE_LOAD',
  MPF_REFERRAL_CODE_SKIP: 'MPF_REFERRAL_CODE_SKIP',
  MPF_REFERRAL_CODE_ENTERED: 'MPF_REFERRAL_CODE_ENTERED',
  MPF_REFERRAL_CODE_STATUS: 'MPF_REFERRAL_CODE_STATUS',
  MPF_REFERRAL_CONTINUE: 'MPF_REFERRAL_CONTINUE',
  MPF_LOGIN_MODULE_ON_LOAD_ERROR: 'MPF_LOGIN_MODULE_ON_LOAD_ERROR',
  MPF_PRELOGIN_APPSFLYER_UID_FETCH: 'MPF_PRELOGIN_APPSFLYER_UID_FETCH',
  MPF_APPSFLYER_PAYLOAD_OTP: 'MPF_APPSFLYER_PAYLOAD_OTP',
  MPF_APPSFLYER_PAYLOAD_TRUECALLER: 'MPF_APPSFLYER_PAYLOAD_TRUECALLER',
  MPF_APPSFLYER_FETCH_ERROR: 'MPF_APPSFLYER_FETCH_ERROR',
  MPF_APPSFLYER_USER_PROPERTIES_SET: 'MPF_APPSFLYER_USER_PROPERTIES_SET',
});
type AuthenticationEvent = keyof typeof AuthenticationEvents;

const AttributionEvents = eventNames('attribution', { LOGIN: 'af_login', SIGN_UP: 'af_complete_registration' });
const ConversionEvents = eventNames('conversion', {
  SIGN_UP: 'signup_success',
  FIRST_FREE_LOGIN: 'user_first_login_free_app',
});

type Properties = Record<string, unknown>;

const track = (event: AuthenticationEvent, properties?: Properties) =>
  trackAnalyticsEvent('AUTHENTICATION', AuthenticationEvents[event], properties);

function trackBoth(event: AuthenticationEvent, engagementEvent: EventName<'engagement'>, properties: Properties) {
  track(event, properties);
  sendCTEvent(engagementEvent, properties);
}

const hasOneTap = () => platformState().authStore.truecallerFlag;
const invitationCode = () => platformState().authStore.autoAppliedReferralCode;
const failureOf = (error?: { message: string }) => (error ? { error: error.message } : {});

/** What is known from the login screen. */
interface SignInEventParams {
  phoneNumber: string;
  /** The device suggested the number. */
  isPhoneAutoRead: boolean;
  /** The referral checkbox is ticked: by the user, or by an invitation link whose code is not confirmed. */
  haveReferralCode: boolean;
  /** The code of an invitation link was accepted. */
  referralAutoApplied: boolean;
}

export function numberPageOpened(referralAutoApplied: boolean) {
  track('MPF_PHONE_NUMBER_ENTRY_PAGE_LOAD', { referralAutoApplied, truecallerPresent: hasOneTap() });
  sendCTEvent(AuthenticationEventsCT.ON_LOGIN_PAGE_LOADED);
}

export function referralTicked(isTicked: boolean, referralAutoApplied: boolean) {
  const eventParams = { truecallerFlag: hasOneTap(), clickType: isTicked, referralAutoApplied };
  trackBoth('MPF_HAVE_REFERRAL_TICK', AuthenticationEventsCT.HAVE_REFERRAL_CODE, eventParams);
}

/** Called when the field holds a complete number. */
export function numberCompleted(phoneNumber: string, referralAutoApplied: boolean) {
  sendCTEvent(AuthenticationEventsCT.PHONE_NUMBER_ADDED, {
    phoneNumber,
    referralCode: referralAutoApplied ? invitationCode() : null,
    truecallerflag: hasOneTap(),
    referralAutoApplied,
  });
}

/** `count`: the number of earlier attempts. */
export function numberSubmitted(eventParams: SignInEventParams, count: number) {
  const counted = { ...eventParams, count };
  track('MPF_PHONE_NUMBER_ENTERED', {
    ...counted,
    ...NetInfoLogger.getCurrentStatus(),
    truecallerFlag: hasOneTap(),
  });
  sendCTEvent(AuthenticationEventsCT.PHONE_NUMBER_ENTERED, counted);
  sendCTEvent(AuthenticationEventsCT.LOGIN_INIT, counted);
}

export function codeRequestAnswered(eventParams: SignInEventParams, error?: { message: string }) {
  const { haveReferralCode, referralAutoApplied, isPhoneAutoRead, phoneNumber } = eventParams;
  sendCTEvent(AuthenticationEventsCT.PHONE_NUMBER_ENTERED_STATUS, {
    haveReferral: haveReferralCode,
    referralAutoApplied,
    success: !error,
    isPhoneAutoRead,
    // The reports expect the device's own number here, but not a typed one.
    phoneNumber: isPhoneAutoRead ? phoneNumber : '',
    ...failureOf(error),
  });
}

interface FailedRequest {
  url: string;
  message: string;
  mobile: string;
  isPhoneAutoRead: boolean;
  /** Missing if the server refused with HTTP status 200. */
  networkError?: unknown;
}

export function codeRequestFailed({ url, message, mobile, isPhoneAutoRead, networkError }: FailedRequest) {
  const data = { mobile, isPhoneAutoRead };
  sendCTEvent(AuthenticationEventsCT.SEND_OTP_REQUEST_ERROR, { error: message, data, url });
  track('MPF_REQUEST_OTP_FAILED', {
    ...NetInfoLogger.getCurrentStatus(),
    error: networkError ? JSON.stringify(networkError) : undefined,
    networkError: Boolean(networkError),
    message,
  });
}

const codePageProperties = (eventParams: SignInEventParams) => ({
  ...eventParams,
  referralCode: invitationCode(),
  truecallerPresent: hasOneTap(),
});

export const codePageOpened = (eventParams: SignInEventParams) =>
  trackBoth('MPF_OTP_ENTRY_PAGE_LOAD', AuthenticationEventsCT.OTP_ENTRY_PAGE, {
    ...NetInfoLogger.getCurrentStatus(),
    ...codePageProperties(eventParams),
  });

export const resendPressed = (eventParams: SignInEventParams) =>
  track('MPF_RESEND_OTP', { ...NetInfoLogger.getCurrentStatus(), ...codePageProperties(eventParams) });

export const codeResent = (eventParams: SignInEventParams) =>
  sendCTEvent(AuthenticationEventsCT.RESEND_OTP_SUCCESS, { ...eventParams });

export const editNumberPressed = (eventParams: SignInEventParams) =>
  sendCTEvent(AuthenticationEventsCT.EDIT_PHONE_NUMBER, codePageProperties(eventParams));

interface CodeEventParams extends SignInEventParams {
  isOTPAutoRead: boolean;
}

/** `count`: the number of earlier attempts. */
export function codeSubmitted(eventParams: CodeEventParams, count: number) {
  track('MPF_OTP_ENTERED', { ...eventParams, ...NetInfoLogger.getCurrentStatus(), truecallerPresent: hasOneTap() });
  sendCTEvent(AuthenticationEventsCT.OTP_ENTERED, { ...eventParams, truecallerFlag: hasOneTap(), count });
}

export const codeChecked = (eventParams: CodeEventParams, error?: { message: string }) =>
  trackBoth('MPF_OTP_STATUS', AuthenticationEventsCT.OTP_STATUS, {
    truecallerFlag: hasOneTap(),
    ...eventParams,
    otpSuccess: !error,
    ...failureOf(error),
  });

export function oneTapAvailabilityChecked(isInstalled: boolean) {
  if (isInstalled) {
    track('MPF_TRUECALLER_PRESENT', { trueCallerFlag: true });
    sendCTEvent(AuthenticationEventsCT.TRUECALLER_PRESENT, { present: true });
  }
  sendCTEvent(AuthenticationEventsCT.TRUECALLER_STATUS_CHECK, { trueCallerInstalled: isInstalled });
}

export const oneTapPressed = () =>
  trackBoth('MPF_TRUECALLER_ONE_TAP_LOGIN_CLICK', AuthenticationEventsCT.TRUECALLER_ONE_TAP_LOGIN_CLICK, {});

export const oneTapSheetOpened = (
  choice: { haveReferral: boolean; referralAutoApplied: boolean },
  isAutomatic: boolean,
) =>
  sendCTEvent(AuthenticationEventsCT.TRUECALLER_AUTH_POPUP, {
    ...choice,
    truecallerFlag: true,
    autoOpened: isAutomatic,
  });

function trackOneTapResponse(status: 'success' | 'failure', error: string) {
  track('MPF_TRUECALLER_RESPONSE', { status, errorMessage: error });
  sendCTEvent(AuthenticationEventsCT.TRUECALLER_RESPONSE, { verificationStatus: status, error });
}

/** `uniqueId`: the device's ID. */
export function oneTapConfirmed(phoneNumber: string, referralAutoApplied: boolean, uniqueId: string) {
  trackOneTapResponse('success', 'NA');
  trackBoth('MPF_TRUECALLER_CONTINUE', AuthenticationEventsCT.CLICK_TC_CONTINUE, {
    ...NetInfoLogger.getCurrentStatus(),
    trueCallerPresent: true,
    referralAutoAplied: referralAutoApplied,
    phoneNumber,
    uniqueId,
  });
}

export const oneTapFailed = (error: string) => trackOneTapResponse('failure', error);

export const oneTapSkipped = (referralAutoApplied: boolean, uniqueId: string) =>
  trackBoth('MPF_TRUECALLER_SKIP', AuthenticationEventsCT.TRUECALLER_SKIP, {
    truecallerPresent: true,
    referralAutoAplied: referralAutoApplied,
    uniqueId,
  });

/** Called when our own server has checked the data from the one-tap service. */
export const oneTapChecked = (error?: { message: string }) =>
  track('MPF_TRUECALLER_API_RESPONSE', {
    status: error ? 'failure' : 'success',
    errorMessage: error ? error.message : 'NA',
  });

export const attributionIdFetched = (uid?: string) =>
  track('MPF_PRELOGIN_APPSFLYER_UID_FETCH', { uid: uid || null, time: Date.now() });

export const attributionIdFailed = (error: string) => track('MPF_APPSFLYER_FETCH_ERROR', { error, time: Date.now() });

export const attributionIdSent = (loginMethod: LoginRecord['loginMethod'], uid?: string) =>
  track(loginMethod === 'OTP' ? 'MPF_APPSFLYER_PAYLOAD_OTP' : 'MPF_APPSFLYER_PAYLOAD_TRUECALLER', {
    uid: uid ?? null,
    time: Date.now(),
  });

/** Called when data to be sent with the sign-in could not be collected. */
export const deviceDataFailed = (errorType: 'DEVICE_INFO' | 'FIREBASE', error: string) =>
  track('MPF_LOGIN_MODULE_ON_LOAD_ERROR', { error, errorType });

/** The signed-in user, and how they signed in. */
export interface LoginRecord extends SignedInUser {
  loginMethod: 'OTP' | 'Truecaller';
  referralAutoApplied: boolean;
  /** Only set after a sign-in with a one-time code. */
  isOTPAutoRead?: boolean;
  isPhoneAutoRead?: boolean;
  /** Only set after a sign-in with one tap. */
  haveReferral?: boolean;
}

const signInProperties = (record: LoginRecord) => ({
  truecallerFlag: hasOneTap(),
  haveReferralCode: record.haveReferral,
  phoneNumber: record.mobile,
  isOTPAutoRead: record.isOTPAutoRead,
  isPhoneAutoRead: record.isPhoneAutoRead,
  referralAutoApplied: record.referralAutoApplied,
});

/** For existing users. New ones are reported by `signedUp` instead. */
export function loggedIn(record: LoginRecord, selectedLanguage: string) {
  const { loginMethod } = record;
  const login = { ...signInProperties(record), loginMethod, selectedLanguage };
  trackBoth('MPF_LOGIN_SUCCESS', AuthenticationEventsCT.LOGIN_SUCCESS, login);
  AppsflyerProvider.trackEvent(AttributionEvents.LOGIN);
}

export function signedUp(record: LoginRecord) {
  const { authStore, profileStore } = platformState();
  const { loginMethod, referralAutoApplied, referralCode } = record;
  const userId = String(record.userId);
  track('MPF_APPSFLYER_USER_PROPERTIES_SET', getAppsFlyerUserProperties());
  trackBoth('MPF_SIGNUP_SUCCESS', AuthenticationEventsCT.SIGNUP_SUCCESS, {
    ...signInProperties(record),
    importedManually: false,
    signupMethod: loginMethod,
    referralMethod: referralAutoApplied ? 'autoApplied' : 'referralCode',
    referralCode,
    inflencer: profileStore.influencerStatus === INFLUENCER_STATUS.ACCEPTED,
  });
  sendCTEvent(AuthenticationEventsCT.APPFLYER_APP_SOURCE, { ...authStore.appFlyerStatus });
  AppsflyerProvider.trackEvent(AttributionEvents.SIGN_UP);
  FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(ConversionEvents.SIGN_UP, { userId });
  if (isFreeApp()) {
    FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(ConversionEvents.FIRST_FREE_LOGIN, { userId });
    sendCTEvent(AuthenticationEventsCT.FIRST_FREE_LOGIN, { userId });
  }
}

/** What is known on the referral code screen. */
export interface ReferralEventParams {
  signupMethod: 'OTP' | 'Truecaller';
  phoneNumber: string;
  haveReferralCode: boolean;
}

const referralProperties = (eventParams: ReferralEventParams) => ({ ...eventParams, truecallerPresent: hasOneTap() });

export const referralPageOpened = (eventParams: ReferralEventParams, referralAutoApplied: boolean) =>
  trackBoth('MPF_REFERRAL_CODE_PAGE_LOAD', AuthenticationEventsCT.REFERRAL_CODE_PAGE_LOAD, {
    ...referralProperties(eventParams),
    referralAutoApplied,
  });

export const referralEntered = (eventParams: ReferralEventParams, referralCode: string) =>
  trackBoth('MPF_REFERRAL_CODE_ENTERED', AuthenticationEventsCT.REFERRAL_CODE_ENTERED, {
    ...referralProperties(eventParams),
    referralCode,
  });

export const referralChecked = (eventParams: ReferralEventParams, referralCode: string, error?: { message: string }) =>
  trackBoth('MPF_REFERRAL_CODE_STATUS', AuthenticationEventsCT.REFERRAL_CODE_STATUS, {
    ...referralProperties(eventParams),
    referralCode,
    referralCodeSuccess: !error,
    ...failureOf(error),
  });

export const referralAttached = (
  eventParams: ReferralEventParams,
  referral_code: string,
  { success, msg }: { success?: boolean; msg?: string },
) =>
  trackBoth('MPF_REFERRAL_CONTINUE', AuthenticationEventsCT.REFERRAL_CODE_CONTINUE, {
    ...referralProperties(eventParams),
    userId: platformState().authStore.userId,
    referral_code,
    referralCodeSuccess: success,
    ...(msg && { message: msg }),
    success: Boolean(success),
  });

export const referralSkipped = (eventParams: ReferralEventParams) =>
  trackBoth('MPF_REFERRAL_CODE_SKIP', AuthenticationEventsCT.REFERRAL_CODE_SKIP, {
    ...eventParams,
    userId: platformState().authStore.userId,
    truecallerFlag: hasOneTap(),
  });
