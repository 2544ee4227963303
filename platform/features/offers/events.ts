import { eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { currentRoute } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';

const BannersCleverTapEvents = eventNames('engagement', {
  INVITE_FRIEND_PRESSED: 'CT_INVITE_FRIEND_PRESSED',
  BANNER_CLICK: 'CT_BANNER_CLICK',
  MISSIONS_CLICK: 'CT_MISSION_CLICK',
});

const BannersMixPanelEvents = eventNames('analytics', {
  INVITE_FRIEND_PRESSED: 'MPF_INVITE_FRIEND_PRESSED',
  BANNER_CLICK: 'MPF_BANNER_CLICK',
  MISSIONS_CLICK: 'MPF_MISSION_CLICK',
});

const ConversionEvents = eventNames('conversion', { PRO_APP_REDIRECTION: 'pro_app_redirection' });

/** Sends the event both to the engagement service and to product analytics. */
function trackBoth(event: keyof typeof BannersMixPanelEvents, properties: object) {
  sendCTEvent(BannersCleverTapEvents[event], { ...properties });
  trackAnalyticsEvent('OFFER_BANNER', BannersMixPanelEvents[event], { ...properties });
}

/** `index` is the banner's position in its list, from 0. The tracked position starts at 1. */
export const bannerPressed = (name: string | undefined, index: number) =>
  trackBoth('BANNER_CLICK', {
    userId: platformState().authStore.userId,
    name,
    screen: 'Match Card',
    position: String(index + 1),
  });

/** Tracks banners that link to the missions or to invitations. `path`: the link's path and query. */
export function bannerLinkFollowed(path: string) {
  const properties = { route: 'Offers Home', screen: currentRoute() };
  if (path === '/missions') trackBoth('MISSIONS_CLICK', properties);
  if (path === '/invitation') trackBoth('INVITE_FRIEND_PRESSED', properties);
}

/** The free edition's banner for the cash edition was pressed. */
export const topBannerFollowed = () =>
  FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(ConversionEvents.PRO_APP_REDIRECTION, {
    userId: platformState().authStore.userId,
    source: 'TopBanner',
  });
