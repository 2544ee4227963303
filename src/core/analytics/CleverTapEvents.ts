import { eventNames } from '@/platform';

/** Events for the engagement service that several features track. Each feature's own are in its `events.ts`. */
export const CleverTapEvents = eventNames('engagement', {
  CASUAL_BATTLE_SEARCH: 'CT_CASUAL_BATTLE_SEARCH',
});
