import { acceptedBody, get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { getMissionsAppType } from '@/platform/core/utils/editions';
import { fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import { type Mission, missionsIn } from './mission';

/** The mission service's own status and result stand in the reply's `data`. */
type MissionReply<Data> = ServerEnvelope<{
  status?: { success?: boolean };
  data?: Data | null;
  message?: string;
} | null>;

const url = (path: string) => `${baseUrl()}api/mission/${path}`;
const ORDINARY_MISSIONS = 2;

/** The missions of a page by its category; undefined when they could not be loaded. */
export async function getCategoryMissionsList(type: number): Promise<Mission[] | undefined> {
  const query = `app=${getMissionsAppType()}&type=${type}&exType=${ORDINARY_MISSIONS}`;
  const reply = await get<MissionReply<{ list?: unknown }>>({ url: url(`v2/category?${query}`) });
  const body = acceptedBody(reply);
  return body && missionsIn(body.data?.data?.list);
}

export interface ClaimDetails {
  /** The reward, as the player reads it. */
  txt1?: string;
}

/** What is there to be claimed; undefined when there is nothing. */
export async function getClaimMissionDetails(id: string): Promise<ClaimDetails | undefined> {
  const reply = await get<MissionReply<ClaimDetails>>({ url: url(`claim/${encodeURIComponent(id)}`) });
  const answer = reply.success ? reply.body.data : undefined;
  if (answer?.status?.success !== true) return undefined;
  return { ...answer.data, txt1: fitted('', answer.data?.txt1) };
}

export interface ClaimOutcome {
  isPaid: boolean;
  /** Why it was not paid, if the server says so. */
  message?: string;
}

/** Pays the reward; undefined when the answer was lost, and nobody knows whether it was paid. */
export async function getClaimMissionReward(id: string): Promise<ClaimOutcome | undefined> {
  const reply = await get<MissionReply<unknown>>({ url: url(`reward/${encodeURIComponent(id)}`) });
  const answer = reply.success ? reply.body.data : undefined;
  const isPaid = answer?.status?.success;
  return isPaid === undefined ? undefined : { isPaid: isPaid === true, message: fitted('', answer?.message) };
}
