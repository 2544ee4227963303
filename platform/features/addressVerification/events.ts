/*
 * Translates the steps of address verification into analytics events, so that screens call a
 * function per step and needn't know event names. Most steps go to two services, through `track`
 * or `trackAndAttach` for product analytics and `trackCT` for the engagement service. They get
 * their context differently: product analytics keeps attached properties between events, while the
 * engagement service is given them with the call, usually as `AddressEventParams`.
 * `addressFlowLeft` has to run at the end of the flow, or the attached properties would go on to
 * appear in unrelated events.
 */
import { eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { removeGenericProperties, trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { DOCUMENT_STATUS } from '@/platform/core/identity/addressStatus';
import type { UserAddress } from '@/platform/core/session/authActions';
import type { AddressEventParams } from './routes';

/** Product analytics, category "ADDRESS". */
export const AddressVerificationEvents = eventNames('analytics', {
  MPF_ADDRESS_VERIFICATION_PAGE: 'MPF_ADDRESS_VERIFICATION_PAGE',
  MPF_ADDRESS_VERIFICATION_MODE: 'MPF_ADDRESS_VERIFICATION_MODE',
  MPF_STATE_SELECTION_PAGE: 'MPF_STATE_SELECTION_PAGE',
  MPF_STATE_SELECTED: 'MPF_STATE_SELECTED',
  MPF_VOTER_ID_UPLOAD_PAGE: 'MPF_VOTER_ID_UPLOAD_PAGE',
  MPF_VOTER_ID_UPLOAD_GUIDELINES: 'MPF_VOTER_ID_UPLOAD_GUIDELINES',
  MPF_VOTER_ID_UPLOAD_GUIDELINES_DISMISS: 'MPF_VOTER_ID_UPLOAD_GUIDELINES_DISMISS',
  MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK: 'MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK',
  MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP: 'MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP',
  MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION: 'MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION',
  MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS: 'MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS',
  MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK: 'MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK',
  MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS: 'MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS',
  MPF_ADDRESS_VERIFICATION_OCR_DETAIL_EDIT: 'MPF_ADDRESS_VERIFICATION_OCR_DETAIL_EDIT',
  MPF_ADDRESS_VERIFICATION_DIGILOCKER_URL: 'MPF_ADDRESS_VERIFICATION_DIGILOCKER_URL',
  MPF_ADDRESS_VERIFICATION_VERIFY_CLICK: 'MPF_ADDRESS_VERIFICATION_VERIFY_CLICK',
  MPF_ADDRESS_VERIFICATION_VERIFY_STATUS: 'MPF_ADDRESS_VERIFICATION_VERIFY_STATUS',
  MPF_ADDRESS_VERIFICATION_BUTTON_CLICK: 'MPF_ADDRESS_VERIFICATION_BUTTON_CLICK',
  MPF_ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK: 'MPF_ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK',
  MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_VIEW: 'MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_VIEW',
  MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_CTA_CLICK: 'MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_CTA_CLICK',
  MPF_ADDRESS_VERIFICATION_BANNED_POPUP: 'MPF_ADDRESS_VERIFICATION_BANNED_POPUP',
  MPF_VERIFY_PAN_SHOWN: 'MPF_VERIFY_PAN_SHOWN',
  MPF_VERIFY_PAN_CTA: 'MPF_VERIFY_PAN_CTA',
  MPF_VERIFY_PAN_DISMISS: 'MPF_VERIFY_PAN_DISMISS',
  MPF_VOTER_UPLOAD_FAILURE: 'MPF_VOTER_UPLOAD_FAILURE',
});

/** Events for the engagement service. */
export const AddressEvents = eventNames('engagement', {
  /** Also tracked when a method is chosen and when DigiLocker's page is shown. */
  ADDRESS_VERIFICATION_PAGE: 'CT_ADDRESS_VERIFICATION_PAGE',
  ADDRESS_VERIFICATION_BANNED_POPUP: 'CT_ADDRESS_VERIFICATION_BANNED_POPUP',
  ADDRESS_VERIFICATION_VERIFY_STATUS: 'CT_ADDRESS_VERIFICATION_VERIFY_STATUS',
  ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK: 'CT_ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK',
  STATE_SELECTION_PAGE: 'CT_STATE_SELECTION_PAGE',
  STATE_SELECTED: 'CT_STATE_SELECTED',
  ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK: 'CT_ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK',
  VOTER_ID_UPLOAD_PAGE: 'CT_VOTER_ID_UPLOAD_PAGE',
  ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS: 'CT_ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS',
  ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK: 'CT_ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK',
  ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS: 'CT_ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS',
  VOTER_ID_UPLOAD_GUIDELINES: 'CT_VOTER_ID_UPLOAD_GUIDELINES',
  VOTER_ID_UPLOAD_GUIDELINES_DISMISS: 'CT_VOTER_ID_UPLOAD_GUIDELINES_DISMISS',
  ADDRESS_VERIFICATION_VERIFY_CLICK: 'CT_ADDRESS_VERIFICATION_VERIFY_CLICK',
  ADDRESS_VERIFICATION_OCR_DETAIL_EDIT: 'CT_ADDRESS_VERIFICATION_OCR_DETAIL_EDIT',
  ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION: 'CT_ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION',
  ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP: 'CT_ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP',
  ADDRESS_VERIFICATION_BUTTON_CLICK: 'CT_ADDRESS_VERIFICATION_BUTTON_CLICK',
});

/**
 * Sent directly through Firebase, unlike the events of the two tables above.
 */
const AddressConversion = eventNames('conversion', { STATUS: 'address_verification_status' });

type Properties = Record<string, unknown>;
const IS_ATTACHED = true;

/**
 * Takes the key of an event, so a misspelt name doesn't compile. The properties belong to this one
 * event and are not attached to later ones.
 */
const track = (event: keyof typeof AddressVerificationEvents, properties?: Properties) =>
  trackAnalyticsEvent('ADDRESS', AddressVerificationEvents[event], properties);
/** Tracks an event, and attaches its properties to all later ones in product analytics, until `addressFlowLeft`. */
const trackAndAttach = (event: keyof typeof AddressVerificationEvents, properties: Properties) =>
  trackAnalyticsEvent('ADDRESS', AddressVerificationEvents[event], {}, IS_ATTACHED, properties);
const trackCT = (event: keyof typeof AddressEvents, properties?: Properties) =>
  sendCTEvent(AddressEvents[event], properties);

/** The properties that `trackAndAttach` attaches, and `gpsLocation`, which nothing sets at present. */
const ATTACHED_PROPERTIES = [
  'page',
  'gpsLocation',
  'kycVerified',
  'mode',
  'state',
  'side',
  'uploadType',
  'option',
  'detailsEdited',
];
/**
 * Removal goes by name: a property newly passed to `trackAndAttach` must be added to the list as
 * well, or it stays attached after the flow has ended.
 */
export const addressFlowLeft = () => removeGenericProperties(ATTACHED_PROPERTIES);

/**
 * Attaches where the player came from and their KYC state, which is why later calls to product
 * analytics don't repeat them.
 */
export function landingOpened(page: string | undefined, kycVerified: boolean) {
  trackAndAttach('MPF_ADDRESS_VERIFICATION_PAGE', { page, kycVerified });
  trackCT('ADDRESS_VERIFICATION_PAGE', { page, kycVerified });
}
/**
 * Only `mode` is new to product analytics, since `landingOpened` attaches the other two. The
 * engagement service gets all three, under the same event as the landing page.
 */
export function methodChosen({ mode, page, kycVerified }: AddressEventParams) {
  trackAndAttach('MPF_ADDRESS_VERIFICATION_MODE', { mode });
  trackCT('ADDRESS_VERIFICATION_PAGE', { mode, page, kycVerified });
}

/**
 * Spreading a missing `properties` gives an empty object, so the parameters are optional here and
 * in the similar functions below.
 */
export function stateSelectionOpened(properties?: AddressEventParams) {
  track('MPF_STATE_SELECTION_PAGE');
  trackCT('STATE_SELECTION_PAGE', { ...properties });
}
export function stateChosen(state: string, properties: AddressEventParams) {
  // Attached, so that later events in product analytics also tell which state was chosen.
  trackAndAttach('MPF_STATE_SELECTED', { state });
  trackCT('STATE_SELECTED', { ...properties });
}

/** Tracks the page's address without its query, which contains private data of the player. */
export function consentPageShown(address: string) {
  // The part before the first question mark: "callback?code=7" becomes "callback". An address
  // without a query is kept whole.
  const [url] = address.split('?');
  track('MPF_ADDRESS_VERIFICATION_DIGILOCKER_URL', { url });
  trackCT('ADDRESS_VERIFICATION_PAGE', { url });
}

/** For the dialog that asks the player to wait for another document. "CTA" is its button. */
export function trackDocumentPrompt(answer: 'SHOWN' | 'CTA' | 'DISMISS') {
  // The compiler checks the composed name against the table, so a new answer needs an event with
  // the matching ending, as "CTA" has `MPF_VERIFY_PAN_CTA`.
  track(`MPF_VERIFY_PAN_${answer}`);
}
export function bannedStateShown(address: UserAddress) {
  track('MPF_ADDRESS_VERIFICATION_BANNED_POPUP', address);
  trackCT('ADDRESS_VERIFICATION_BANNED_POPUP', address);
}

/**
 * Turns the numeric status into its entry in `DOCUMENT_STATUS`. A missing status counts as 0.
 */
const verdictProperties = (status = 0, errorMessage?: string) => ({ status: DOCUMENT_STATUS[status], errorMessage });
export function verdictShown(status?: number, errorMessage?: string) {
  const properties = verdictProperties(status, errorMessage);
  track('MPF_ADDRESS_VERIFICATION_VERIFY_STATUS', properties);
  trackCT('ADDRESS_VERIFICATION_VERIFY_STATUS', properties);
}
/** Aadhaar verdicts also count as an advertising conversion. */
export function aadharVerdictShown(status?: number, errorMessage?: string) {
  // Sends the two ordinary events first; the conversion then makes a third with the same
  // properties.
  verdictShown(status, errorMessage);
  const properties = verdictProperties(status, errorMessage);
  FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(AddressConversion.STATUS, properties);
}

export function verdictScreenLeft(clickType: 'continue' | 'redirection' | 'close' | 'retry') {
  track('MPF_ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK', { clickType });
  trackCT('ADDRESS_VERIFICATION_RESPONSE_PAGE_CLICK', { clickType });
}
/**
 * Goes to product analytics only; the engagement table has no event for this answer.
 */
export const stateMismatchAnswered = (cta: 'no' | 'confirm' | 'close' | 'retry') =>
  track('MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_CTA_CLICK', { cta });

export function voterPageOpened(properties?: AddressEventParams) {
  track('MPF_VOTER_ID_UPLOAD_PAGE');
  trackCT('VOTER_ID_UPLOAD_PAGE', { ...properties });
}

/**
 * Describes one attempt to add a file. `allEventParams` is the context of the whole flow and is
 * kept apart because only the engagement service needs it with the call.
 */
export interface UploadEventParams {
  allEventParams?: AddressEventParams;
  /** "front" or "back" of the voter ID. */
  side: string;
  /** "reUpload" replaces a file, "reAttempt" does so after an error. */
  uploadType: 'upload' | 'reUpload' | 'reAttempt';
}
/**
 * Attaches the side and the kind of upload, so it should run before the sheet's events, which rely
 * on that in product analytics.
 */
export function sidePressed({ allEventParams, side, uploadType }: UploadEventParams) {
  trackAndAttach('MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK', { side, uploadType });
  trackCT('ADDRESS_VERIFICATION_IMAGE_UPLOAD_CLICK', { ...allEventParams, side, uploadType });
}
/**
 * The product event carries no properties of its own, because `sidePressed` has attached them. For
 * the engagement service, the flow's context and the upload's properties are merged into one flat
 * object.
 */
export function uploadSheetOpened({ allEventParams, ...properties }: UploadEventParams) {
  track('MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP');
  trackCT('ADDRESS_VERIFICATION_IMAGE_UPLOAD_POPUP', { ...allEventParams, ...properties });
}
export function uploadOptionPressed(
  option: 'takePhoto' | 'imageGallery' | 'file' | 'dismiss',
  { allEventParams, ...properties }: UploadEventParams,
) {
  // "dismiss" is attached like a real choice and remains until the next option replaces it.
  trackAndAttach('MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION', { option });
  trackCT('ADDRESS_VERIFICATION_IMAGE_UPLOAD_OPTION', { ...allEventParams, ...properties, option });
}
/**
 * Tracks success only. A file over the size limit is reported by `fileTooLarge`, under another
 * event and only in product analytics.
 */
export function fileAdded(allEventParams?: AddressEventParams) {
  const properties = { status: 'success' };
  track('MPF_ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS', properties);
  trackCT('ADDRESS_VERIFICATION_IMAGE_UPLOAD_STATUS', { ...allEventParams, ...properties });
}
export const fileTooLarge = (error: string) =>
  track('MPF_VOTER_UPLOAD_FAILURE', { error, reason: 'File Size Exceeded' });

export function guidelinesToggled(isShown: boolean, allEventParams?: AddressEventParams) {
  // One name serves both tables: the engagement key is the product key without "MPF_". Renaming an
  // event in one table therefore means renaming it in the other.
  const name = isShown ? 'VOTER_ID_UPLOAD_GUIDELINES' : 'VOTER_ID_UPLOAD_GUIDELINES_DISMISS';
  track(`MPF_${name}`);
  trackCT(name, { ...allEventParams });
}
export function voterIdSubmitted(allEventParams?: AddressEventParams) {
  track('MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK');
  trackCT('ADDRESS_VERIFICATION_IMAGE_SUBMIT_CLICK', { ...allEventParams });
}
/** The server has read the photos of the voter ID, has failed to, or was not reached. */
export function voterIdRead(
  { isStateMismatch, error }: { isStateMismatch: boolean; error?: string },
  allEventParams?: AddressEventParams,
) {
  // The presence of a message decides the status. With an error "X" this gives `failure` and
  // `error: 'X'`; without one, or with an empty one, it gives `success` and no `error` key at all.
  const properties = { status: error ? 'failure' : 'success', isStateMismatch, ...(error && { error }) };
  track('MPF_ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS', properties);
  trackCT('ADDRESS_VERIFICATION_IMAGE_SUBMIT_STATUS', { ...allEventParams, ...properties });
}
/** Tracked even without a mismatch, despite the event's name. `bannedFlow`: cash games are banned in that state. */
export const trackStateOnCard = (bannedFlow: boolean) =>
  track('MPF_ADDRESS_VERIFICATION_STATE_MISMATCH_VIEW', { bannedFlow });

/** Reports which fields the player corrected, but never their content. */
export function detailsConfirmed(detailsEdited: string[], allEventParams?: AddressEventParams) {
  // Without corrections, only the click is tracked. With `['name']`, the edit is tracked first, so
  // that the click after it already carries `detailsEdited` in product analytics.
  if (detailsEdited.length > 0) {
    trackAndAttach('MPF_ADDRESS_VERIFICATION_OCR_DETAIL_EDIT', { detailsEdited });
    trackCT('ADDRESS_VERIFICATION_OCR_DETAIL_EDIT', { ...allEventParams, detailsEdited });
  }
  track('MPF_ADDRESS_VERIFICATION_VERIFY_CLICK');
  trackCT('ADDRESS_VERIFICATION_VERIFY_CLICK');
}
