import { acceptedBody, get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { isYes, type Proof, type Verdict, verdictOn } from '@/platform/core/http/verdictOn';
import { getMissionsAppType } from '@/platform/core/utils/editions';
import { baseUrl } from '@/platform/core/utils/urls';
import { validFields } from '@/platform/core/utils/validFields';
import { type Mission, type MissionExType, MissionExTypes, missionsIn } from './mission';

/** The mission service's own status and result are inside the response's `data`. */
type MissionReply<Data> = ServerEnvelope<{
  status?: { success?: boolean };
  data?: Data | null;
  message?: string;
} | null>;

const url = (path: string) => `${baseUrl()}api/mission/${path}`;

/** Returns the missions of a page by its category, or undefined if loading failed. */
export async function getCategoryMissionsList(type: number): Promise<Mission[] | undefined> {
  const query = `app=${getMissionsAppType()}&type=${type}&exType=${MissionExTypes.DEFAULT}`;
  const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v2/category?${query}`), onlyReads: true });
  const body = acceptedBody(reply);
  return body && missionsIn(body.data?.data?.list);
}

interface MissionList {
  list: Mission[];
  /** Everything earned by missions so far. Only the list of active missions includes it. */
  total: number;
  /** The player has to verify their identity first. */
  isBlocked: boolean;
}

const listOf =
  (path: string) =>
  async (exType: MissionExType = MissionExTypes.DEFAULT): Promise<MissionList | undefined> => {
    const query = `app=${getMissionsAppType()}&exType=${exType}`;
    const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v3/${path}?${query}`), onlyReads: true });
    const answer = reply.success ? reply.body.data : undefined;
    if (!answer || !isYes(answer.status?.success)) return undefined;
    const { total = 0, blocked, showKyc } = validFields({ total: 0, blocked: true, showKyc: true }, answer.data) ?? {};
    return { list: missionsIn(answer.data?.list), total, isBlocked: blocked === true && showKyc === true };
  };

/** These return undefined if loading failed. */
export const getActiveMissionsList = listOf('active');
export const getClaimedMissionsList = listOf('claimed');
export const getPastMissionsList = listOf('past');

/** Reports that the player has followed the mission's link out of the app. */
export const sendExternalMissionAction = ({ told }: Mission) => post({ url: url('external/action'), data: told });

export interface ClaimDetails {
  /** The reward, as shown to the player. */
  txt1?: string;
}

interface ClaimAnswer extends Verdict {
  details: ClaimDetails;
}

function proofOfClaim({ data }: MissionReply<ClaimDetails>): Proof {
  if (isYes(data?.status?.success)) return 'whole';
  return Object.keys(data?.data ?? {}).length > 0 ? 'part' : 'none';
}

async function requestClaim(path: string): Promise<ClaimAnswer> {
  const reply = await get<MissionReply<ClaimDetails>>({ url: url(path) });
  const details = reply.success ? reply.body.data?.data : undefined;
  return { ...verdictOn(reply, proofOfClaim), details: { ...details, txt1: validFields('', details?.txt1, 'txt1') } };
}

/** Returns what can be claimed. */
export const getClaimMissionDetails = (id: string) => requestClaim(`claim/${encodeURIComponent(id)}`);
/** Credits the reward. */
export const getClaimMissionReward = (id: string) => requestClaim(`reward/${encodeURIComponent(id)}`);
