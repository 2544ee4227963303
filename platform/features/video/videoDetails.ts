import type { ExplainerVideo } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';

const config = () => getConfig(remoteConfigConstants.VIDEO_COMMS_CONFIG) ?? {};

/** Returns the configuration of an explainer video. `key` is the app's own name for it, such as "walletTds". */
export const getVideoDetails = (key: string): Incomplete<ExplainerVideo> => config().videos?.[key] ?? {};

/** Returns the languages in which a video exists, and the video site's id for each, as two lists in the same order. */
export function getDetailsInFormat(key: string): { videoIds: string[]; languages: string[] } {
  const { languagesOrder = [], languages = {} } = config();
  const { videoIds = {} } = getVideoDetails(key);
  const codes = languagesOrder.filter((code) => videoIds[code] !== undefined);
  return {
    videoIds: codes.map((code) => videoIds[code] ?? ''),
    languages: codes.map((code) => languages[code] ?? code),
  };
}
