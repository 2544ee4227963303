import { ClevertapProvider } from '@/platform/core/analytics/ClevertapProvider';
import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

// Named after the first video, which was about GST, but used for all of them.
const VideoModalEvents = eventNames('analytics', { MPF_GST_VIDEO_PLAY: 'MPF_GST_VIDEO_PLAY' });
const VideoModalEventsCT = eventNames('engagement', { CT_GST_VIDEO_PLAY: 'CT_GST_VIDEO_PLAY' });

/** `source` is the app's name for the video, and `video` the video site's id. */
function trackBoth(properties: { source: string; video?: string; cta: 'play' | 'close' }) {
  trackAnalyticsEvent('MODAL', VideoModalEvents.MPF_GST_VIDEO_PLAY, properties);
  // Unlike `sendCTEvent`, this doesn't add the device and the game to the properties.
  ClevertapProvider.trackEvent(VideoModalEventsCT.CT_GST_VIDEO_PLAY, properties);
}

export const videoOpened = (source: string, video?: string) => trackBoth({ source, video, cta: 'play' });
export const videoClosed = (source: string) => trackBoth({ source, cta: 'close' });
