import { eventNames } from '@/platform';

/** Events that several features track. Each feature's own events are in its `events.ts`. */
export const CleverTapEvents = eventNames('engagement', {
  CASUAL_BATTLE_SEARCH: 'CT_CASUAL_BATTLE_SEARCH',
});
