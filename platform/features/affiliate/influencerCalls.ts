/*
 * Makes the HTTP calls of the affiliate programme. Each function turns its arguments into a URL or
 * a body, adds `baseUrl()` when it is called, and returns the promise of `get` or `post` without
 * catching errors, so a failure is left to the caller. The calls with several optional limits
 * build their parameters with `query`, after `unlessEmpty` has turned the values that mean "no
 * limit" into undefined. Calls made with `get` are marked `onlyReads`; the upload and the
 * application, which change something, are not.
 */
import { formFile } from '@/device/formFile';
import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '@/platform/core/http/apiCallTimeout';
import { baseUrl } from '@/platform/core/utils/urls';
import type { DocumentType, PickedFile, SettlementQuery, SummaryDownloadQuery } from './influencerActions';
import type { DownloadReply } from './influencerResults';

/**
 * Values are encoded after lists are joined, so [1, 2] is sent as "1%2C2". An empty list is not
 * undefined: its name stays in the query string with nothing after the "=".
 */
type QueryValue = string | number | boolean | readonly (string | number)[] | undefined;

/** Builds a query string in the given order. Undefined values are left out, and lists are joined with commas. */
const query = (values: [name: string, value: QueryValue][]): string =>
  values
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');

/** Omits a parameter that is 0 or "", which both mean "no limit". */
const unlessEmpty = <T extends QueryValue>(value: T): T | undefined => value || undefined;

export async function uploadUserDocument(image: PickedFile, docType: DocumentType) {
  const data = new FormData();
  data.append('docType', docType);
  // The file is prepared before the request starts. If that fails, the returned promise is
  // rejected and nothing is sent.
  data.append('image', await formFile(image));
  const headers = { 'Content-Type': 'multipart/form-data' };
  // Not the timeout that the server has set for calls, which may be too short for a picture on a slow connection.
  const timer = DEFAULT_API_CALL_TIMEOUT_MS;
  return post<ServerEnvelope<{ fileUrl?: string }>>({ url: `${baseUrl()}api/user/upload`, data, headers, timer });
}

export const submitInfluencerApplication = (fields: object) =>
  post({ url: `${baseUrl()}api/influencer/addPotentialInfluencer`, data: fields });

export const getInfluencerPersonalInformation = () =>
  get<ServerEnvelope<{ data?: unknown }>>({ url: `${baseUrl()}api/influencer/getInfluencerById`, onlyReads: true });

export const getInfluencerLifetimeSummary = () =>
  get<ServerEnvelope<unknown>>({ url: `${baseUrl()}bfm/influencer/lifeTime/summary`, onlyReads: true });

export function getInfluencerGamewiseSettlements(params: SettlementQuery) {
  // `offset`, `settled` and `gameType` don't go through `unlessEmpty`, because their 0 or false is
  // a real value: game type 0 is fantasy. With offset 0, settled false, game type 0 and sport 0,
  // the result is "offset=0&settled=false&gameType=0".
  const values = query([
    ['offset', params.offset],
    ['limit', unlessEmpty(params.limit)],
    ['settled', params.settled],
    ['sportId', unlessEmpty(params.sportId)],
    ['startEpoch', unlessEmpty(params.startEpoch)],
    ['endEpoch', unlessEmpty(params.endEpoch)],
    ['gameType', params.gameType],
  ]);
  return get<ServerEnvelope<unknown>>({ url: `${baseUrl()}bfm/influencer/summary?${values}`, onlyReads: true });
}

/**
 * Here a `filter` of 0 must be sent, as it is the id of the lifetime period and not a missing
 * limit.
 */
export const getInfluencerGameSummary = (filter: number) =>
  get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/influencer/allGame/summary?timeFrame=${filter}`,
    onlyReads: true,
  });

export function downloadInfluencerSummaryApi(params: SummaryDownloadQuery) {
  // A report has no pages, so the offset is fixed and there is no limit. `gameType` can be one id
  // or a list, and `query` accepts both.
  const values = query([
    ['offset', 0],
    ['settled', params.settled],
    ['sportId', params.sportId],
    ['startEpoch', unlessEmpty(params.startEpoch)],
    ['endEpoch', unlessEmpty(params.endEpoch)],
    ['gameType', params.gameType],
    ['gameVariant', params.gameVariant],
  ]);
  return get<ServerEnvelope<DownloadReply>>({
    url: `${baseUrl()}bfm/influencer/download/summary?${values}`,
    onlyReads: true,
  });
}

/**
 * The id may be a string, so it goes through `query` to be encoded.
 */
export const downloadMatchReportApi = (matchId: string | number) =>
  get<ServerEnvelope<DownloadReply>>({
    url: `${baseUrl()}bfm/influencer/download/matchSpecificSummary?${query([['matchId', matchId]])}`,
    onlyReads: true,
  });

export const getReferralDetails = () =>
  get<ServerEnvelope<{ promoCode?: string }>>({ url: `${baseUrl()}api/bfm/referrals`, onlyReads: true });
