import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

const GameplayEvents = eventNames('analytics', {
  MPF_CONTACT_SUPPORT_SUCCESS: 'MPF_CONTACT_SUPPORT_SUCCESS',
});

export const issueReported = (gameName: string) =>
  trackAnalyticsEvent('GAMEPLAY', GameplayEvents.MPF_CONTACT_SUPPORT_SUCCESS, { game: gameName });
