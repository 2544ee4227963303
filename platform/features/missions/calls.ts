import { acceptedBody, get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { isYes, type Proof, type Verdict, verdictOn } from '@/platform/core/http/verdictOn';
import { getMissionsAppType } from '@/platform/core/utils/editions';
import { fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import { type Mission, type MissionExType, MissionExTypes, missionsIn } from './mission';

/** The mission service's own status and result stand in the reply's `data`. */
type MissionReply<Data> = ServerEnvelope<{
  status?: { success?: boolean };
  data?: Data | null;
  message?: string;
} | null>;

const url = (path: string) => `${baseUrl()}api/mission/${path}`;

/** The missions of a page by its category; undefined when they could not be loaded. */
export async function getCategoryMissionsList(type: number): Promise<Mission[] | undefined> {
  const query = `app=${getMissionsAppType()}&type=${type}&exType=${MissionExTypes.DEFAULT}`;
  const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v2/category?${query}`), onlyReads: true });
  const body = acceptedBody(reply);
  return body && missionsIn(body.data?.data?.list);
}

interface MissionList {
  list: Mission[];
  /** Earned by missions so far; only the active ones tell. */
  total: number;
  /** The player has to prove their identity first. */
  isBlocked: boolean;
}

const listOf =
  (path: string) =>
  async (exType: MissionExType = MissionExTypes.DEFAULT): Promise<MissionList | undefined> => {
    const query = `app=${getMissionsAppType()}&exType=${exType}`;
    const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v3/${path}?${query}`), onlyReads: true });
    const answer = reply.success ? reply.body.data : undefined;
    if (!answer || !isYes(answer.status?.success)) return undefined;
    const { total = 0, blocked, showKyc } = fitted({ total: 0, blocked: true, showKyc: true }, answer.data) ?? {};
    return { list: missionsIn(answer.data?.list), total, isBlocked: blocked === true && showKyc === true };
  };

/** Undefined when they could not be loaded. */
export const getActiveMissionsList = listOf('active');
export const getClaimedMissionsList = listOf('claimed');
export const getPastMissionsList = listOf('past');

/** Tells that the player has followed the mission's link out of the app. */
export const sendExternalMissionAction = ({ told }: Mission) => post({ url: url('external/action'), data: told });

export interface ClaimDetails {
  /** The reward, as the player reads it. */
  txt1?: string;
}

interface ClaimAnswer extends Verdict {
  details: ClaimDetails;
}

function proofOfClaim({ data }: MissionReply<ClaimDetails>): Proof {
  if (isYes(data?.status?.success)) return 'whole';
  return Object.keys(data?.data ?? {}).length > 0 ? 'part' : 'none';
}

async function askToClaim(path: string): Promise<ClaimAnswer> {
  const reply = await get<MissionReply<ClaimDetails>>({ url: url(path) });
  const details = reply.success ? reply.body.data?.data : undefined;
  return { ...verdictOn(reply, proofOfClaim), details: { ...details, txt1: fitted('', details?.txt1, 'txt1') } };
}

/** Asks what there is to be claimed. */
export const getClaimMissionDetails = (id: string) => askToClaim(`claim/${encodeURIComponent(id)}`);
/** Pays the reward. */
export const getClaimMissionReward = (id: string) => askToClaim(`reward/${encodeURIComponent(id)}`);
