import { currentRoute } from '@/platform';
import { CleverTapEvents } from './CleverTapEvents';
import { cleverTapEvent } from './cleverTapEvent';
import { MixpanelEvents } from './MixpanelEvents';
import { mixpanelEvent } from './mixpanelEvent';

const PAGE_LOADS: Record<string, keyof typeof MixpanelEvents & keyof typeof CleverTapEvents> = {
  AddCash: 'ADD_CASH_PAGE_LOAD',
  MyWallet: 'MY_WALLET_PAGE_LOAD',
  MyGames: 'MY_GAMES_PAGE_LOAD',
  InviteFriends: 'REFERRAL_PAGE_LOAD',
  EarnCash: 'EARN_CASH_PAGE_LOAD',
};

/** Reports that one of these screens has opened. */
export function routeRelatedEvents() {
  const event = PAGE_LOADS[currentRoute() ?? ''];
  if (!event) return;
  mixpanelEvent(MixpanelEvents[event]);
  cleverTapEvent(CleverTapEvents[event]);
}
