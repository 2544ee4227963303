import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { getAppVersionName } from '@/platform/core/deviceUtils/deviceQueries';
import { AddressEvents, AddressVerificationEvents } from '@/platform/features/addressVerification/events';

const ProfileEvents = eventNames('analytics', {
  MPF_VERIFY_KYC_VIEW_CLICK: 'MPF_VERIFY_KYC_VIEW_CLICK',
});
const ProfileEventsCT = eventNames('engagement', {
  VERIFY_KYC_BUTTON: 'CT_VERIFY_KYC_BUTTON',
  LANGUAGE_SELECTED: 'CT_LANGUAGE_SELECTED',
});

export function kycOpened(userId: string) {
  const props = { userId, popupRoute: 'MY_PROFILE' };
  sendCTEvent(ProfileEventsCT.VERIFY_KYC_BUTTON, props);
  trackAnalyticsEvent('KYC', ProfileEvents.MPF_VERIFY_KYC_VIEW_CLICK, props);
}

export function addressOpened() {
  const props = { appVersion: getAppVersionName() };
  trackAnalyticsEvent('ADDRESS', AddressVerificationEvents.MPF_ADDRESS_VERIFICATION_BUTTON_CLICK, props);
  sendCTEvent(AddressEvents.ADDRESS_VERIFICATION_BUTTON_CLICK, props);
}

export const languageSelected = (language: string) =>
  sendCTEvent(ProfileEventsCT.LANGUAGE_SELECTED, { mode: 'update', language });
