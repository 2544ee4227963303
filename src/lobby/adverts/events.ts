import { eventNames } from '@/platform';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { store } from '@/src/core/store';
import { CleverTapEvents as LobbyCleverTapEvents, MixpanelEvents as LobbyMixpanelEvents } from '../events';

// Analytics events of the free edition's adverts for the cash edition ("DAZO_ZIRU").

export const CleverTapEvents = eventNames('engagement', {
  DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN: 'CT_DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN',
  CT_APP_UPGRADE_LAUNCH_CLICKED: 'CT_APP_UPGRADE_LAUNCH_CLICKED',
  CT_UPGRADE_CARD_CLICKED: 'CT_UPGRADE_CARD_CLICKED',
});

export const MixpanelEvents = eventNames('analytics', {
  DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN: 'MPF_DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN',
  DAZO_ZIRU_AD_BANNER_CROSS_CLICKED: 'DAZO_ZIRU_AD_BANNER_CROSS_CLICKED',
  MPF_APP_UPGRADE_LAUNCH_CLICKED: 'MPF_APP_UPGRADE_LAUNCH_CLICKED',
  MPF_UPGRADE_CARD_CLICKED: 'MPF_UPGRADE_CARD_CLICKED',
});

const EngagementEvents = eventNames('engagement', { PRO_APP_REDIRECTION: 'pro_app_redirection' });

export function advertShown(source: string) {
  mixpanelEvent(MixpanelEvents.DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN, { source, isAd: true });
  cleverTapEvent(CleverTapEvents.DAZO_ZIRU_DOWNLOAD_MODAL_SHOWN, { source, isAd: true });
}

export function advertPressed(comingFrom: string) {
  const properties = { source: 'ADVERTISEMENT_BANNER', comingFrom };
  mixpanelEvent(LobbyMixpanelEvents.DAZO_ZIRU_DOWNLOAD_MODAL_CLICK, properties);
  cleverTapEvent(LobbyCleverTapEvents.DAZO_ZIRU_DOWNLOAD_MODAL_CLICK, properties);
}

/** Called when the player closes an advert with its cross, or when the update screen replaces it. */
export const advertCrossed = (source: string) =>
  mixpanelEvent(MixpanelEvents.DAZO_ZIRU_AD_BANNER_CROSS_CLICKED, { source });

export const trackCashAppOpening = (source: string) =>
  cleverTapEvent(EngagementEvents.PRO_APP_REDIRECTION, { userId: store.getState().authStore.userId, source });

export function upgradeCardPressed(source: string) {
  mixpanelEvent(MixpanelEvents.MPF_UPGRADE_CARD_CLICKED, { source });
  cleverTapEvent(CleverTapEvents.CT_UPGRADE_CARD_CLICKED, { source });
}

/** Called when the upgrade card opens the cash edition, because it is already installed. */
export function cashAppLaunched(source: string) {
  mixpanelEvent(MixpanelEvents.MPF_APP_UPGRADE_LAUNCH_CLICKED, { source });
  cleverTapEvent(CleverTapEvents.CT_APP_UPGRADE_LAUNCH_CLICKED, { source });
}
