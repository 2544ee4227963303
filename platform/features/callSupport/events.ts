import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

const VipCallSupportEvents = eventNames('analytics', {
  MPF_VIP_CALL_SUPPORT_PAGE_LOAD: 'MPF_VIP_CALL_SUPPORT_PAGE_LOAD',
  MPF_VIP_CALL_SUPPORT_CALLBACK_REQUEST: 'MPF_VIP_CALL_SUPPORT_CALLBACK_REQUEST',
  MPF_VIP_CALL_SUPPORT_STATUS: 'MPF_VIP_CALL_SUPPORT_STATUS',
  MPF_CALL_BUTTON_CLICK: 'MPF_CALL_BUTTON_CLICK',
});
const VIPCallSupportEventsCT = eventNames('engagement', {
  VIP_CALL_SUPPORT_PAGE_LOAD: 'CT_VIP_CALL_SUPPORT_PAGE_LOAD',
  VIP_CALL_SUPPORT_CALLBACK_REQUEST: 'CT_VIP_CALL_SUPPORT_CALLBACK_REQUEST',
  VIP_CALL_SUPPORT_CALLBACK_REQUEST_SUCCESS: 'CT_VIP_CALL_SUPPORT_STATUS',
});

type Properties = Record<string, unknown>;
const track = (name: keyof typeof VipCallSupportEvents, properties?: Properties) =>
  trackAnalyticsEvent('VIP_CALL_SUPPORT', VipCallSupportEvents[name], properties);

export function callSupportOpened(userId: string, status: unknown) {
  sendCTEvent(VIPCallSupportEventsCT.VIP_CALL_SUPPORT_PAGE_LOAD, { userId, status });
  track('MPF_VIP_CALL_SUPPORT_PAGE_LOAD', { userId, status });
}

export function callBackRequested(userId: string, callbackNumber: string) {
  sendCTEvent(VIPCallSupportEventsCT.VIP_CALL_SUPPORT_CALLBACK_REQUEST, { callbackNumber, userId });
  track('MPF_VIP_CALL_SUPPORT_CALLBACK_REQUEST', { callbackNumber, userId });
}

export function callBackAccepted(userId: string, ticketID?: string) {
  sendCTEvent(VIPCallSupportEventsCT.VIP_CALL_SUPPORT_CALLBACK_REQUEST_SUCCESS, { userId, ticketID });
  track('MPF_VIP_CALL_SUPPORT_STATUS', { userId, ticketID });
}

export const callButtonPressed = () => track('MPF_CALL_BUTTON_CLICK');
