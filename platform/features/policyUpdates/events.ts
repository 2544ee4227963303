import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

const PolicyUpdatesEvents = eventNames('analytics', {
  MPF_POLICY_UPDATES_POPUP_SHOW: 'MPF_POLICY_UPDATES_POPUP_SHOW',
  MPF_POLICY_UPDATES_POPUP_CONTINUE_SUCCESS: 'MPF_POLICY_UPDATES_POPUP_CONTINUE_SUCCESS',
  MPF_POLICY_UPDATES_POPUP_CONTINUE_FAILURE: 'MPF_POLICY_UPDATES_POPUP_CONTINUE_FAILURE',
  MPF_POLICY_UPDATES_AUTO_ACCEPT_SUCCESS: 'MPF_POLICY_UPDATES_AUTO_ACCEPT_SUCCESS',
  MPF_POLICY_UPDATES_AUTO_ACCEPT_FAILURE: 'MPF_POLICY_UPDATES_AUTO_ACCEPT_FAILURE',
});

const track = (event: keyof typeof PolicyUpdatesEvents, properties?: Record<string, unknown>) =>
  trackAnalyticsEvent('POLICY_UPDATES', PolicyUpdatesEvents[event], properties);

export const policiesShown = (policyCount: number) => track('MPF_POLICY_UPDATES_POPUP_SHOW', { policyCount });

export const consentAccepted = () => track('MPF_POLICY_UPDATES_POPUP_CONTINUE_SUCCESS');

/** `requestsCount`: how often the player has pressed the button. */
export const consentFailed = (requestsCount: number, error: string) =>
  track('MPF_POLICY_UPDATES_POPUP_CONTINUE_FAILURE', { requestsCount, error });

/** A stored consent is one that the server had not accepted, so that the app sent it again at a later start. */
export const storedConsentAccepted = () => track('MPF_POLICY_UPDATES_AUTO_ACCEPT_SUCCESS');

export const storedConsentFailed = (error: string, popupWillShow: boolean) =>
  track('MPF_POLICY_UPDATES_AUTO_ACCEPT_FAILURE', { error, popupWillShow });
