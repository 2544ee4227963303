import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import {
  removeGenericProperties,
  setUserProperties,
  trackAnalyticsEvent,
} from '@/platform/core/analytics/trackAnalyticsEvent';
import { platformState } from '@/platform/core/store/platformState';

const ReferralEvents = eventNames('analytics', {
  SHARED_REFERRAL_LINK: 'SHARED_REFERRAL_LINK',
  MPF_INVITE_FRIEND: 'MPF_INVITE_FRIEND',
  MPF_REFERRAL_CODE_COPY: 'MPF_REFERRAL_CODE_COPY',
  MPF_REFER_FRIENDS_REFEREE_VIEW_ALL_CLICK: 'MPF_REFER_FRIENDS_REFEREE_VIEW_ALL_CLICK',
  MPF_MY_EARNINGS_5_WAYS: 'MPF_MY_EARNINGS_5_WAYS',
  MPF_MY_EARNINGS_PLAY_NOW_CLICK: 'MPF_MY_EARNINGS_PLAY_NOW_CLICK',
  MPF_MY_EARNINGS_REFEREE_REMIND_CLICK: 'MPF_MY_EARNINGS_REFEREE_REMIND_CLICK',
});

const ReferralEventsCT = eventNames('engagement', {
  INVITE_FRIEND_PRESSED: 'CT_INVITE_FRIEND_PRESSED',
  MY_EARNINGS_REFEREE_REMIND: 'CT_MY_EARNINGS_REFEREE_REMIND_CLICK',
  MY_EARNINGS_PLAY_NOW: 'CT_MY_EARNINGS_PLAY_NOW_CLICK',
  INVITE_FRIEND: 'CT_INVITE_FRIEND',
  REFERRAL_CODE_COPY: 'CT_REFERRAL_CODE_COPY',
  REFER_FRIENDS_VIEW_ALL: 'CT_REFER_FRIENDS_REFEREE_VIEW_ALL_CLICK',
  MY_EARNINGS_FIVE_WAYS: 'CT_MY_EARNINGS_5_WAYS',
  MY_EARNINGS_TAB_CLICK: 'CT_MY_EARNINGS_CLICK',
  REFEREE_ACTIVITY_ARROW_CLICK: 'CT_REFEREE_ACTIVITY_ARROW_CLICK',
  REFERRER_ACTIVITY_ARROW_CLICK: 'CT_REFERRER_ACTIVITY_ARROW_CLICK',
});

type Id = number | string | undefined;
/** Where the player opened a referral journey. */
type JourneyRoute = 'topcard' | 'referFriends' | 'myEarnings' | 'myearningcard';

const userId = () => platformState().authStore.userId;

function trackBoth(name: keyof typeof ReferralEvents, nameCT: keyof typeof ReferralEventsCT, properties: object) {
  sendCTEvent(ReferralEventsCT[nameCT], { ...properties });
  trackAnalyticsEvent('REFERRAL', ReferralEvents[name], { ...properties });
}

/** The link of a mission to the referral screen was followed, even if an affiliate is then turned away. */
export const inviteMissionFollowed = () => sendCTEvent(ReferralEventsCT.INVITE_FRIEND_PRESSED, { source: 'Missions' });

/** An invitation is written, and is about to be passed to the chosen app. */
export function referralLinkShared(sharedVia: string, lifetimeReferrals: unknown, lifetimeEarnings: unknown) {
  setUserProperties({ lifetimeReferrals, lifetimeEarnings });
  trackAnalyticsEvent('REFERRAL', ReferralEvents.SHARED_REFERRAL_LINK, { sharedVia });
}

/** Removes the `source` that an earlier event may have attached to all later ones. */
export const referralLeft = () => removeGenericProperties(['source']);

export const invitePressed = (medium: string) =>
  trackBoth('MPF_INVITE_FRIEND', 'INVITE_FRIEND', { userId: userId(), medium });

export function referralCodeCopied() {
  trackAnalyticsEvent('REFERRAL', ReferralEvents.MPF_REFERRAL_CODE_COPY);
  sendCTEvent(ReferralEventsCT.REFERRAL_CODE_COPY, { userId: userId() });
}

export const allFriendsPressed = () =>
  trackBoth('MPF_REFER_FRIENDS_REFEREE_VIEW_ALL_CLICK', 'REFER_FRIENDS_VIEW_ALL', { userId: userId() });

/** A button of one of the numbered ways to refer was pressed. `option` is that number. */
export const wayToReferUsed = (option: number, medium: string) =>
  trackBoth('MPF_MY_EARNINGS_5_WAYS', 'MY_EARNINGS_FIVE_WAYS', { userId: userId(), option, medium });

export const playFantasyPressed = (option: number, referType: string) =>
  sendCTEvent(ReferralEventsCT.MY_EARNINGS_FIVE_WAYS, { userId: userId(), option, medium: referType });

export const earningsOpened = () => sendCTEvent(ReferralEventsCT.MY_EARNINGS_TAB_CLICK, { userId: userId() });

/** Analytics expects this value wherever the button is, on a card or in the sheet with all tasks. */
const BUTTON_FLAG = { flag: 'outside' };

/** The button of a task in the player's own journey was pressed. */
export const playNowPressed = (playerId: Id) =>
  trackBoth('MPF_MY_EARNINGS_PLAY_NOW_CLICK', 'MY_EARNINGS_PLAY_NOW', { userId: playerId, ...BUTTON_FLAG });

export const friendReminded = (referrer: Id, friend: Id) =>
  trackBoth('MPF_MY_EARNINGS_REFEREE_REMIND_CLICK', 'MY_EARNINGS_REFEREE_REMIND', {
    ...BUTTON_FLAG,
    userId_referer: referrer,
    userId_referee: friend,
  });

/** `cId` is the invited friend's user ID, `pId` the inviter's. */
export const friendsJourneyOpened = ({ cId, pId }: { cId?: Id; pId?: Id }, route: JourneyRoute) =>
  sendCTEvent(ReferralEventsCT.REFEREE_ACTIVITY_ARROW_CLICK, { userId_referee: cId, userId_referer: pId, route });

/** Here, the invited friend is the player, despite the event's name. */
export const ownJourneyOpened = ({ cId }: { cId?: Id }, route: JourneyRoute) =>
  sendCTEvent(ReferralEventsCT.REFERRER_ACTIVITY_ARROW_CLICK, { userId: cId, route });
