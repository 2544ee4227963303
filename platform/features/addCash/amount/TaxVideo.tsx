import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { VideoPreview } from '@/platform/ui/VideoPreview';

const VIDEO = 'addCashGst';

/** The preview of the video about GST, if one is configured. A tap plays it. */
export function TaxVideo() {
  const video = getConfig('videoComms_config')?.videos?.[VIDEO];
  if (!video?.enabled) return null;
  const play = () => openPlatformDialog('VIDEO_PLAYER', { videoId: VIDEO });
  return <VideoPreview compact title={video.title} tags={video.tags} thumbnailImage={video.thumbnail} onPress={play} />;
}
