/*
 * Reports the opening of certain screens to two analytics services. The current route is looked up
 * in one table, and the key found there picks the event name from both records, so the two
 * services receive the same page load under their own names.
 */
import { currentRoute, eventNames } from '@/platform';
import { cleverTapEvent } from './cleverTapEvent';
import { mixpanelEvent } from './mixpanelEvent';

export const CleverTapEvents = eventNames('engagement', {
  ADD_CASH_PAGE_LOAD: 'CT_ADD_CASH_PAGE_LOAD',
  MY_WALLET_PAGE_LOAD: 'CT_MY_WALLET_PAGE_LOAD',
  MY_GAMES_PAGE_LOAD: 'CT_MY_GAMES_PAGE_LOAD',
  REFERRAL_PAGE_LOAD: 'CT_REFERRAL_PAGE_LOAD',
  EARN_CASH_PAGE_LOAD: 'CT_EARN_CASH_PAGE_LOAD',
});

export const MixpanelEvents = eventNames('analytics', {
  ADD_CASH_PAGE_LOAD: 'MPF_ADD_CASH_PAGE_LOAD_ROUTE',
  MY_WALLET_PAGE_LOAD: 'MPF_MY_WALLET_PAGE_LOAD',
  MY_GAMES_PAGE_LOAD: 'MPF_MY_GAMES_PAGE_LOAD',
  REFERRAL_PAGE_LOAD: 'MPF_REFERRAL_PAGE_LOAD',
  EARN_CASH_PAGE_LOAD: 'MPF_EARN_CASH_PAGE_LOAD',
});

/**
 * The type accepts only keys that both event records have, so a new screen needs an entry in each.
 */
const PAGE_LOADS: Record<string, keyof typeof MixpanelEvents & keyof typeof CleverTapEvents> = {
  AddCash: 'ADD_CASH_PAGE_LOAD',
  MyWallet: 'MY_WALLET_PAGE_LOAD',
  MyGames: 'MY_GAMES_PAGE_LOAD',
  InviteFriends: 'REFERRAL_PAGE_LOAD',
  EarnCash: 'EARN_CASH_PAGE_LOAD',
};

/** Called after each navigation. Tracks the opened screen if it is one of `PAGE_LOADS`. */
export function routeRelatedEvents() {
  // Without a current route the lookup uses '', which has no entry, so nothing is tracked.
  const event = PAGE_LOADS[currentRoute() ?? ''];
  if (!event) return;
  mixpanelEvent(MixpanelEvents[event]);
  cleverTapEvent(CleverTapEvents[event]);
}
