import { eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { platformState } from '@/platform/core/store/platformState';

const ConversionEvents = eventNames('conversion', { PRO_APP_REDIRECTION: 'pro_app_redirection' });
const EngagementEvents = eventNames('engagement', { NEW_AD_BANNER_CLICK: 'CT_NEW_AD_BANNER_CLICK' });
const AnalyticsEvents = eventNames('analytics', { NEW_AD_BANNER_CLICK: 'MPF_NEW_AD_BANNER_CLICK' });

/** `redirection` is true if the tap opens the update screen, and false if it opens a link. */
export function adBannerPressed(properties: { redirection: boolean; source: string }) {
  trackAnalyticsEvent('APP_UPGRADE', AnalyticsEvents.NEW_AD_BANNER_CLICK, properties);
  sendCTEvent(EngagementEvents.NEW_AD_BANNER_CLICK, properties);
}

/** Tracks that a player of the free edition is being led to the cash edition ("pro app"). */
export const trackCashAppOpening = (source: string) =>
  FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(ConversionEvents.PRO_APP_REDIRECTION, {
    userId: platformState().authStore.userId,
    source,
  });
