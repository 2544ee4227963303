import { acceptedBody, get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { isYes, type Proof, type Verdict, verdictOn } from '@/platform/core/http/verdictOn';
import { getMissionsAppType } from '@/platform/core/utils/editions';
import { baseUrl } from '@/platform/core/utils/urls';
import { validFields } from '@/platform/core/utils/validFields';
import { type Mission, type MissionExType, MissionExTypes, missionsIn } from './mission';

/** A response of the mission service. Its own status and result are inside the envelope's `data`. */
type MissionReply<Data> = ServerEnvelope<{
  status?: { success?: boolean };
  data?: Data | null;
  message?: string;
} | null>;

const url = (path: string) => `${baseUrl()}api/mission/${path}`;

/** Returns the missions of one page, by its `MISSION_CATEGORY`, or undefined if loading failed. */
export async function getCategoryMissionsList(category: number): Promise<Mission[] | undefined> {
  const query = `app=${getMissionsAppType()}&type=${category}&exType=${MissionExTypes.DEFAULT}`;
  const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v2/category?${query}`), onlyReads: true });
  const body = acceptedBody(reply);
  return body && missionsIn(body.data?.data?.list);
}

interface MissionList {
  list: Mission[];
  /** What the player has earned by missions so far. Only the list of active missions includes it. */
  total: number;
  /** The player must verify their identity before they can see missions. */
  isBlocked: boolean;
}

/** The calls return undefined if loading failed. */
const missionListCall =
  (path: string) =>
  async (exType: MissionExType = MissionExTypes.DEFAULT): Promise<MissionList | undefined> => {
    const query = `app=${getMissionsAppType()}&exType=${exType}`;
    const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v3/${path}?${query}`), onlyReads: true });
    const result = reply.success ? reply.body.data : undefined;
    if (!result || !isYes(result.status?.success)) return undefined;
    const { total = 0, blocked, showKyc } = validFields({ total: 0, blocked: true, showKyc: true }, result.data) ?? {};
    return { list: missionsIn(result.data?.list), total, isBlocked: blocked === true && showKyc === true };
  };

export const getActiveMissionsList = missionListCall('active');
export const getClaimedMissionsList = missionListCall('claimed');
export const getPastMissionsList = missionListCall('past');

/** Reports that the player has followed the mission's link out of the app. */
export const sendExternalMissionAction = ({ serverIds }: Mission) =>
  post({ url: url('external/action'), data: serverIds });

export interface ClaimDetails {
  /** The reward, as shown to the player. Any other fields only go to analytics. */
  txt1?: string;
}

interface ClaimResult extends Verdict {
  details: ClaimDetails;
}

/** For `verdictOn`: a success flag proves that the claim succeeded. With data but no flag, the outcome is unclear. */
function proofOfClaim({ data }: MissionReply<ClaimDetails>): Proof {
  if (isYes(data?.status?.success)) return 'whole';
  return Object.keys(data?.data ?? {}).length > 0 ? 'part' : 'none';
}

async function requestClaim(path: string): Promise<ClaimResult> {
  const reply = await get<MissionReply<ClaimDetails>>({ url: url(path) });
  const details = reply.success ? reply.body.data?.data : undefined;
  return { ...verdictOn(reply, proofOfClaim), details: { ...details, txt1: validFields('', details?.txt1, 'txt1') } };
}

/** The first of the two calls of a claim: returns the reward, without crediting it. */
export const getClaimMissionDetails = (id: string) => requestClaim(`claim/${encodeURIComponent(id)}`);
/** The second call: credits the reward. */
export const getClaimMissionReward = (id: string) => requestClaim(`reward/${encodeURIComponent(id)}`);
