import { eventNames } from '@/platform';

/** What several features report. Each feature's own names stand in its `events.ts`. */
export const CleverTapEvents = eventNames('engagement', {
  CASUAL_BATTLE_SEARCH: 'CT_CASUAL_BATTLE_SEARCH',
});
