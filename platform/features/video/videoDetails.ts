import type { ExplainerVideo } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';

const config = () => getConfig(remoteConfigConstants.VIDEO_COMMS_CONFIG) ?? {};

/** By the app's own name for it. */
export const getVideoDetails = (key: string): Incomplete<ExplainerVideo> => config().videos?.[key] ?? {};

/** The languages that the video exists in, and its id in each; both lists have the same order. */
export function getDetailsInFormat(key: string): { videoIds: string[]; languages: string[] } {
  const { languagesOrder = [], languages = {} } = config();
  const { videoIds = {} } = getVideoDetails(key);
  const codes = languagesOrder.filter((code) => videoIds[code] !== undefined);
  return {
    videoIds: codes.map((code) => videoIds[code] ?? ''),
    languages: codes.map((code) => languages[code] ?? code),
  };
}
