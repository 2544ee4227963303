import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { ClevertapProvider } from '@/platform/core/analytics/ClevertapProvider';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { FirebaseProvider } from '@/platform/core/analytics/FirebaseProvider';
import { SentryProvider } from '@/platform/core/analytics/SentryProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { identifyUser, setUserProperties } from '@/platform/core/analytics/trackAnalyticsEvent';
import { INFLUENCER_STATUS } from '@/platform/core/constants';
import { getAppsFlyerUserProperties } from '@/platform/core/deviceUtils/getAppsFlyerUserProperties';
import { AuthenticationEventsCT } from '@/platform/core/session/AuthenticationEventsCT';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isFreeApp } from '@/platform/core/utils/editions';
import type { SignedInUser } from './calls';
import { AuthenticationEventsAF, trackAuthentication } from './events';

/** How the user came in, for the events that follow a sign-in. */
export interface LoginRecord extends SignedInUser {
  loginMethod: 'OTP' | 'Truecaller';
  referralAutoApplied: boolean;
  isOTPAutoRead?: boolean;
  isPhoneAutoRead?: boolean;
  haveReferral?: boolean;
}

/** Tells every analytics service who signed in, and that it was a new or a returning user. */
export async function identifyAfterLogin(record: LoginRecord) {
  const { authStore, profileStore } = platformState();
  const userId = String(record.userId);
  identifyUser(userId);
  FirebaseProvider.setUserIdForAnalytics(userId);
  ClevertapProvider.identifyUser(userId);
  SentryProvider.setUser(userId);
  AppsflyerProvider.setCustomerUserId(userId);

  const { isNewToBrand, referralCode, referralAutoApplied, loginMethod } = record;
  const attribution = isNewToBrand ? getAppsFlyerUserProperties() : {};
  const selectedLanguage = await AsyncStorageProvider.getCurrentLanguage();
  setUserProperties({
    ...attribution,
    selectedLanguage,
    phoneNumber: record.mobile,
    userId,
    email: record.email || 'NA',
    referralCode,
  });
  const common = {
    truecallerFlag: authStore.truecallerFlag,
    haveReferralCode: record.haveReferral,
    phoneNumber: record.mobile,
    isOTPAutoRead: record.isOTPAutoRead,
    isPhoneAutoRead: record.isPhoneAutoRead,
    referralAutoApplied,
  };
  if (!isNewToBrand) {
    const login = { ...common, loginMethod, selectedLanguage };
    trackAuthentication('MPF_LOGIN_SUCCESS', login);
    sendCTEvent(AuthenticationEventsCT.LOGIN_SUCCESS, login);
    AppsflyerProvider.trackEvent(AuthenticationEventsAF.LOGIN, {});
    return;
  }
  const signup = {
    ...common,
    importedManually: false,
    signupMethod: loginMethod,
    referralMethod: referralAutoApplied ? 'autoApplied' : 'referralCode',
    referralCode,
    inflencer: profileStore.influencerStatus === INFLUENCER_STATUS.ACCEPTED,
  };
  trackAuthentication('MPF_APPSFLYER_USER_PROPERTIES_SET', attribution);
  trackAuthentication('MPF_SIGNUP_SUCCESS', signup);
  sendCTEvent(AuthenticationEventsCT.SIGNUP_SUCCESS, signup);
  sendCTEvent(AuthenticationEventsCT.APPFLYER_APP_SOURCE, { ...authStore.appFlyerStatus });
  AppsflyerProvider.trackEvent(AuthenticationEventsAF.COMPLETE_REGISTRATION, {});
  FirebaseAnalyticsProvider.Instance.sendAnalyticEvent('signup_success', { userId });
  if (isFreeApp()) {
    FirebaseAnalyticsProvider.Instance.sendAnalyticEvent('user_first_login_free_app', { userId });
    sendCTEvent('user_first_login_free_app', { userId });
  }
}
