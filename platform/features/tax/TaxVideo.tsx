import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { VideoPreview } from '@/platform/ui/VideoPreview';

/** A card with a video that explains how TDS is calculated. Hidden unless the configuration enables it. */
export function TaxVideo() {
  const { videoBanner: video, tdsPolicyDetails } = getConfig('wallet_tds_config') ?? {};
  if (!video?.shouldShow) return null;
  const play = () => openPlatformDialog('VIDEO_PLAYER', { videoId: 'walletTds' });
  // The picture is the same for all languages.
  const thumbnail = tdsPolicyDetails?.English?.thumbnail;
  return <VideoPreview compact title={video.title} thumbnailImage={thumbnail} onPress={play} />;
}
