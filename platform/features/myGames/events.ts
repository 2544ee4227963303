import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

const GameplayEvents = eventNames('analytics', {
  MPF_MY_GAMES_CLICK: 'MPF_MY_GAMES_CLICK',
  MPF_MY_GAMES_CARD_CLICK: 'MPF_MY_GAMES_CARD_CLICK',
  MPF_MYGAMES_USER_FEEDBACK: 'MPF_MYGAMES_USER_FEEDBACK',
  MPF_CONTACT_SUPPORT: 'MPF_CONTACT_SUPPORT',
});
const MyGamesEventsCT = eventNames('engagement', { MY_GAMES_CLICK: 'CT_MY_GAMES_CLICK' });

export function myGamesOpened(userId: string) {
  sendCTEvent(MyGamesEventsCT.MY_GAMES_CLICK, { userId });
  trackAnalyticsEvent('GAMEPLAY', GameplayEvents.MPF_MY_GAMES_CLICK, { route: 'MyGames' });
}

export const gameOpened = (game: string) =>
  trackAnalyticsEvent('GAMEPLAY', GameplayEvents.MPF_MY_GAMES_CARD_CLICK, { game });

export const feedbackGiven = (game: string, response: 'yes' | 'no') =>
  trackAnalyticsEvent('GAMEPLAY', GameplayEvents.MPF_MYGAMES_USER_FEEDBACK, { response, game });

export const supportContacted = (game: string, redirectToChatSupport: boolean) =>
  trackAnalyticsEvent('GAMEPLAY', GameplayEvents.MPF_CONTACT_SUPPORT, { game, redirectToChatSupport });
