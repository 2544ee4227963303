import { eventNames } from '@/platform/core/analytics/eventNames';
import { removeGenericProperties, trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import type { CaptureType } from '@/platform/core/identity/documentPickers';
import { isAddressStep, KYC_METHOD_MAPPING, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { AsyncStorageProvider } from '@/platform/core/storage';
import type { KycLandingData, Verification } from './calls';

/** The analytics events of the KYC screens. They never include the player's details, because documents are private. */
const KycEvents = eventNames('analytics', {
  MPF_KYC_STARTED: 'MPF_KYC_STARTED',
  MPF_KYC_PAN_SECTION_LOADED: 'MPF_KYC_PAN_SECTION_LOADED',
  MPF_KYC_BANK_SECTION_LOADED: 'MPF_KYC_BANK_SECTION_LOADED',
  MPF_KYC_ADDRESS_SECTION_LOADED: 'MPF_KYC_ADDRESS_SECTION_LOADED',
  MPF_ADDRESS_VERIFICATION_MODE: 'MPF_ADDRESS_VERIFICATION_MODE',
  MPF_KYC_PAN_UPLOAD_OPTION_CLICK: 'MPF_KYC_PAN_UPLOAD_OPTION_CLICK',
  MPF_PAN_REUPLOAD_CLICK: 'MPF_PAN_REUPLOAD_CLICK',
  MPF_KYC_FILE_SELECTED: 'MPF_KYC_FILE_SELECTED',
  MPF_PAN_UPLOAD_FAILURE: 'MPF_PAN_UPLOAD_FAILURE',
  MPF_KYC_PAN_UPLOADED: 'MPF_KYC_PAN_UPLOADED',
  MPF_KYC_PAN_UPLOADED_STATUS: 'MPF_KYC_PAN_UPLOADED_STATUS',
  MPF_RETAKE_OR_REUPLOAD: 'MPF_RETAKE_OR_REUPLOAD',
  MPF_PAN_IMAGE_CLICKED: 'MPF_PAN_IMAGE_CLICKED',
  MPF_KYC_PAN_OCR_DETAIL_EDIT: 'MPF_KYC_PAN_OCR_DETAIL_EDIT',
  MPF_KYC_PAN_IMAGE_SUBMIT_CLICK: 'MPF_KYC_PAN_IMAGE_SUBMIT_CLICK',
  MPF_KYC_PAN_IMAGE_SUBMIT_STATUS: 'MPF_KYC_PAN_IMAGE_SUBMIT_STATUS',
  MPF_KYC_PAN_VERIFY_STATUS: 'MPF_KYC_PAN_VERIFY_STATUS',
  MPF_KYC_PAN_NUMBER_CONFIRMATION_POPUP: 'MPF_KYC_PAN_NUMBER_CONFIRMATION_POPUP',
  MPF_KYC_PAN_NUMBER_CONFIRMATION_POPUP_CLICK: 'MPF_KYC_PAN_NUMBER_CONFIRMATION_POPUP_CLICK',
  MPF_KYC_PAN_AGE_CONFIRMATION_POPUP: 'MPF_KYC_PAN_AGE_CONFIRMATION_POPUP',
  MPF_KYC_PAN_AGE_CONFIRMATION_POPUP_CLICK: 'MPF_KYC_PAN_AGE_CONFIRMATION_POPUP_CLICK',
  MPF_KYC_BANK_INFO_PAGE_LOADED: 'MPF_KYC_BANK_INFO_PAGE_LOADED',
  MPF_KYC_BANK_VERIFY_CLICK: 'MPF_KYC_BANK_VERIFY_CLICK',
  MPF_KYC_BANK_VERIFY_STATUS: 'MPF_KYC_BANK_VERIFY_STATUS',
});

type Properties = Record<string, unknown>;

const track = (event: keyof typeof KycEvents, properties?: Properties) =>
  trackAnalyticsEvent('KYC', KycEvents[event], properties);
/** Attaches the properties to this event and to all later ones. Most are removed when the KYC page closes. */
const KEEP = true;
const trackWithGenericProperties = (event: keyof typeof KycEvents, properties: Properties) =>
  trackAnalyticsEvent('KYC', KycEvents[event], {}, KEEP, properties);

/** The attached properties to remove afterwards, including those of the dialogs for deposits and withdrawals. */
const GENERIC_PROPERTIES = [
  'kycVerified',
  'panVerified',
  'newFlow',
  'clickType',
  'uploadType',
  'gpsLocation',
  'mode',
  'criteria',
  'depositBalance',
  'intentDeposit',
  'kycPopupShownTime',
  'lifetimetotalDeposit',
  'message',
  'perTxnLimit',
  'popupRoute',
  'lifetimetotalWithdraw',
  'isWithdrawBlocked',
  'intentWithdraw',
  'showWithdrawalKyc',
  'withdrawableBalance',
];
export const removeKycProperties = () => removeGenericProperties(GENERIC_PROPERTIES);

/** Tracks which step the player has to complete next. */
export async function trackNextStep({ documents, isKycVerified }: KycLandingData, nextStep: number) {
  const dialogProperties = await AsyncStorageProvider.getKycSuperProperties();
  const pan = documents.find((document) => document.documentType === KYC_METHOD_MAPPING.PAN);
  const properties = { kycVerified: isKycVerified, panVerified: pan?.status === KYC_METHOD_STATUS.VERIFIED };
  trackWithGenericProperties('MPF_KYC_STARTED', { ...properties, section: '', newFlow: true, ...dialogProperties });
  if (nextStep === KYC_METHOD_MAPPING.PAN) track('MPF_KYC_PAN_SECTION_LOADED');
  if (nextStep === KYC_METHOD_MAPPING.BANK) track('MPF_KYC_BANK_SECTION_LOADED', properties);
  if (isAddressStep(nextStep)) track('MPF_KYC_ADDRESS_SECTION_LOADED');
}
export const addressMethodChosen = (method: string) =>
  trackAnalyticsEvent('ADDRESS', KycEvents.MPF_ADDRESS_VERIFICATION_MODE, {}, KEEP, {
    mode: method.toLowerCase(),
  });

export const uploadMethodChosen = (clickType: CaptureType) =>
  trackWithGenericProperties('MPF_KYC_PAN_UPLOAD_OPTION_CLICK', { clickType });
export const reuploadPressed = () => track('MPF_PAN_REUPLOAD_CLICK');
export const pickerClosed = (isFilePicked: boolean, error?: string) =>
  track('MPF_KYC_FILE_SELECTED', { status: isFilePicked, error });
// One event for both: the app has rejected the file, or its upload has failed.
export const fileRejected = (error: string, reason: string) => track('MPF_PAN_UPLOAD_FAILURE', { error, reason });
export const uploadFailed = (properties: Properties) =>
  track('MPF_PAN_UPLOAD_FAILURE', { ...properties, status: false });
export const fileAccepted = (uploadType: CaptureType) =>
  trackWithGenericProperties('MPF_KYC_PAN_UPLOADED', { uploadType });
export const uploadFinished = (isReadable: boolean, errorMessage?: string, errorCode?: number) =>
  track('MPF_KYC_PAN_UPLOADED_STATUS', { status: isReadable, errorMessage, errorCode });
export const retakePressed = () => track('MPF_RETAKE_OR_REUPLOAD');
export const pictureOpened = () => track('MPF_PAN_IMAGE_CLICKED');

/** `detailsEdited`: the fields in which the player has corrected what was read from the card. */
export function panSubmitted(detailsEdited: string[]) {
  track('MPF_KYC_PAN_OCR_DETAIL_EDIT', { detailsEdited });
  track('MPF_KYC_PAN_IMAGE_SUBMIT_CLICK');
}
export const panResponseReceived = ({ success = false, remark }: Verification) =>
  track('MPF_KYC_PAN_IMAGE_SUBMIT_STATUS', { success, errorMessage: remark });
export const panVerdictReceived = (status: string) => track('MPF_KYC_PAN_VERIFY_STATUS', { status });

const CONFIRMATION_EVENTS = {
  PAN: 'MPF_KYC_PAN_NUMBER_CONFIRMATION_POPUP',
  DOB: 'MPF_KYC_PAN_AGE_CONFIRMATION_POPUP',
} as const;
export type ConfirmedField = keyof typeof CONFIRMATION_EVENTS;
export const confirmationShown = (field: ConfirmedField) => track(CONFIRMATION_EVENTS[field]);
export const confirmationPressed = (field: ConfirmedField, cta: string) =>
  track(`${CONFIRMATION_EVENTS[field]}_CLICK`, { cta });

export const bankPageOpened = () => track('MPF_KYC_BANK_INFO_PAGE_LOADED');
export const bankSubmitted = () => track('MPF_KYC_BANK_VERIFY_CLICK');
export const bankResponseReceived = ({ success = false, remark }: Verification) =>
  track('MPF_KYC_BANK_VERIFY_STATUS', { success, errorMessage: remark });
