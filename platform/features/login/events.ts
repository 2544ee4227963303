import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

/** Product analytics, category "AUTHENTICATION". */
export const AuthenticationEvents = [
  'MPF_TRUECALLER_PRESENT',
  'MPF_TRUECALLER_RESPONSE',
  'MPF_TRUECALLER_API_RESPONSE',
  'MPF_TRUECALLER_SKIP',
  'MPF_TRUECALLER_CONTINUE',
  'MPF_TRUECALLER_ONE_TAP_LOGIN_CLICK',
  'MPF_PHONE_NUMBER_ENTRY_PAGE_LOAD',
  'MPF_HAVE_REFERRAL_TICK',
  'MPF_PHONE_NUMBER_ENTERED',
  'MPF_REQUEST_OTP_FAILED',
  'MPF_OTP_ENTRY_PAGE_LOAD',
  'MPF_OTP_ENTERED',
  'MPF_OTP_STATUS',
  'MPF_RESEND_OTP',
  'MPF_LOGIN_SUCCESS',
  'MPF_SIGNUP_SUCCESS',
  'MPF_REFERRAL_CODE_PAGE_LOAD',
  'MPF_REFERRAL_CODE_SKIP',
  'MPF_REFERRAL_CODE_ENTERED',
  'MPF_REFERRAL_CODE_STATUS',
  'MPF_REFERRAL_CONTINUE',
  'MPF_LOGIN_MODULE_ON_LOAD_ERROR',
  'MPF_PRELOGIN_APPSFLYER_UID_FETCH',
  'MPF_APPSFLYER_PAYLOAD_OTP',
  'MPF_APPSFLYER_PAYLOAD_TRUECALLER',
  'MPF_APPSFLYER_FETCH_ERROR',
  'MPF_APPSFLYER_USER_PROPERTIES_SET',
] as const;

export const AuthenticationEventsAF = { COMPLETE_REGISTRATION: 'af_complete_registration', LOGIN: 'af_login' } as const;

export const trackAuthentication = (
  event: (typeof AuthenticationEvents)[number],
  properties?: Record<string, unknown>,
) => trackAnalyticsEvent('AUTHENTICATION', event, properties);
