import { ClevertapProvider } from '@/platform/core/analytics/ClevertapProvider';
import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

const StoryEvents = eventNames('analytics', {
  VISIBLE: 'MPF_GIF_TILE_VISIBLE',
  CLICK: 'MPF_GIF_TILE_CLICK',
  CLOSE: 'MPF_GIF_TILE_CLOSE',
});
const StoryEventsCT = eventNames('engagement', {
  VISIBLE: 'CT_GIF_TILE_VISIBLE',
  CLICK: 'CT_GIF_TILE_CLICK',
  CLOSE: 'CT_GIF_TILE_CLOSE',
});

/** Tracks an event of the animated tile that opens stories. `source` is the tile's key, such as "gameLobby". */
export function trackTileEvent(event: keyof typeof StoryEvents, source: string) {
  trackAnalyticsEvent('GIF_TILE', StoryEvents[event], { source });
  ClevertapProvider.trackEvent(StoryEventsCT[event], { source });
}
