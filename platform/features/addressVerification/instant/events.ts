import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { DOCUMENT_STATUS, VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import type { CheckAnswer } from './calls';

/** "Google flow" is the instant address check, which only the edition for Google's Play Store uses. */
export const InstantVerification = eventNames('engagement', {
  GOOGLE_FLOW_POPUP_VIEW: 'CT_GOOGLE_FLOW_POPUP_VIEW',
  GOOGLE_FLOW_POPUP_CLICKED: 'CT_GOOGLE_FLOW_POPUP_CLICKED',
  GOOGLE_FLOW_POPUP_CLICK_RESPONSE: 'CT_GOOGLE_FLOW_POPUP_CLICK_RESPONSE',
  GOOGLE_FLOW_DOCUMENT_VIEW: 'CT_GOOGLE_FLOW_DOCUMENT_VIEW',
  GOOGLE_FLOW_CONSENT_TOGGLE: 'CT_GOOGLE_FLOW_CONSENT_TOGGLE',
  GOOGLE_FLOW_DOB_ENTERED: 'CT_GOOGLE_FLOW_DOB_ENTERED',
  GOOGLE_FLOW_DOCUMENT_ENTERED: 'CT_GOOGLE_FLOW_DOCUMENT_ENTERED',
  GOOGLE_FLOW_VERIFY_CLICK: 'CT_GOOGLE_FLOW_VERIFY_CLICK',
  GOOGLE_FLOW_VERIFY_CLICK_RESPONSE: 'CT_GOOGLE_FLOW_VERIFY_CLICK_RESPONSE',
  GOOGLE_FLOW_SUCCESS_ANIMATION_VIEW: 'CT_GOOGLE_FLOW_SUCCESS_ANIMATION_VIEW',
});
type Moment = keyof typeof InstantVerification;

export const InstantVerificationEvents = eventNames('analytics', {
  GOOGLE_FLOW_POPUP_VIEW: 'MPF_GOOGLE_FLOW_POPUP_VIEW',
  GOOGLE_FLOW_POPUP_CLICKED: 'MPF_GOOGLE_FLOW_POPUP_CLICKED',
  GOOGLE_FLOW_POPUP_CLICK_RESPONSE: 'MPF_GOOGLE_FLOW_POPUP_CLICK_RESPONSE',
  GOOGLE_FLOW_DOCUMENT_VIEW: 'MPF_GOOGLE_FLOW_DOCUMENT_VIEW',
  GOOGLE_FLOW_CONSENT_TOGGLE: 'MPF_GOOGLE_FLOW_CONSENT_TOGGLE',
  GOOGLE_FLOW_DOB_ENTERED: 'MPF_GOOGLE_FLOW_DOB_ENTERED',
  GOOGLE_FLOW_DOCUMENT_ENTERED: 'MPF_GOOGLE_FLOW_DOCUMENT_ENTERED',
  GOOGLE_FLOW_VERIFY_CLICK: 'MPF_GOOGLE_FLOW_VERIFY_CLICK',
  GOOGLE_FLOW_VERIFY_CLICK_RESPONSE: 'MPF_GOOGLE_FLOW_VERIFY_CLICK_RESPONSE',
  GOOGLE_FLOW_SUCCESS_ANIMATION_VIEW: 'MPF_GOOGLE_FLOW_SUCCESS_ANIMATION_VIEW',
} satisfies Record<Moment, string>);

export const InstantVerificationEventsAF = eventNames('attribution', {
  GOOGLE_VERIFICATION_INITIATION: 'af_google_verification_initiation',
});
export const InstantVerificationFirebaseEvents = eventNames('conversion', {
  INSTANT_VERIFICATION_COMPLETION: 'instant_verification_completion',
});

/** Sends an event of the instant address check to the engagement service and to product analytics. */
function report(moment: Moment, properties?: Record<string, unknown>) {
  sendCTEvent(InstantVerification[moment], properties);
  trackAnalyticsEvent('ADDRESS', InstantVerificationEvents[moment], properties);
}

interface Offer {
  /** Whether the player gets a bonus for the check. */
  incentiveFlow: boolean;
  route?: string;
  /** The action that requires a verified address. */
  source: string;
  incentiveAmount?: number;
}
export const offerShown = (offer: Offer) => report('GOOGLE_FLOW_POPUP_VIEW', { ...offer });
export const offerAnswered = (cta: 'cross' | 'continue') => report('GOOGLE_FLOW_POPUP_CLICKED', { cta });
/** `status`: false if the call itself failed. */
export const methodsLoaded = (status: boolean) => report('GOOGLE_FLOW_POPUP_CLICK_RESPONSE', { status });

export const documentSelected = (docType: number) =>
  report('GOOGLE_FLOW_DOCUMENT_VIEW', { docType, defaultView: false });
/** The first available document is selected automatically. */
export function firstDocumentSelected(docType: number) {
  const properties = { docType, defaultView: true };
  report('GOOGLE_FLOW_DOCUMENT_VIEW', properties);
  AppsflyerProvider.trackEvent(InstantVerificationEventsAF.GOOGLE_VERIFICATION_INITIATION, properties);
}
export const consentToggled = (checked: boolean) => report('GOOGLE_FLOW_CONSENT_TOGGLE', { checked });
export const entryBegun = (field: 'number' | 'dob', docType: number) =>
  report(field === 'dob' ? 'GOOGLE_FLOW_DOB_ENTERED' : 'GOOGLE_FLOW_DOCUMENT_ENTERED', { docType });

export const checkPressed = () => report('GOOGLE_FLOW_VERIFY_CLICK');
export function checkAnswered(docType: number, answer?: CheckAnswer) {
  if (answer) {
    const { REJECTED, VERIFIED } = VERIFICATION_STATUS;
    const status = DOCUMENT_STATUS[answer.success ? VERIFIED : REJECTED];
    const { INSTANT_VERIFICATION_COMPLETION } = InstantVerificationFirebaseEvents;
    FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(INSTANT_VERIFICATION_COMPLETION, { status });
  }
  report('GOOGLE_FLOW_VERIFY_CLICK_RESPONSE', {
    docType,
    status: answer?.success,
    errorReason: answer?.remark,
  });
}
export const successShown = () => report('GOOGLE_FLOW_SUCCESS_ANIMATION_VIEW');
