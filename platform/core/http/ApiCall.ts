import { isAxiosError } from 'axios';
import { askAfterRest, noteReply } from '@/device/askAfterRest';
import { timeLimit } from '@/device/awakeTime';
import { deviceFacts } from '@/device/facts';
import { inBrowser, system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { undisturbed } from '../dialogs/mayInterrupt';
import { type AppTypeInfo, TorvexPlatform } from '../registry/TorvexPlatform';
import { WalletSwitchConfig } from '../registry/WalletSwitchConfig';
import { serverAppUpdate } from '../settings/settingsResults';
import type { ApiResult, ServerEnvelope } from './ApiResult';
import { getApiCallTimeout } from './apiCallTimeout';
import { http } from './http';
import { noteAnswer } from './oddAnswers';
import { currentSession, expireSession } from './sessionExpiry';
import { isNo, isYes } from './verdictOn';

const ApiEvents = eventNames('analytics', { TIMEOUT: 'MPF_API_TIMEOUT' });

export type { ApiResult, ServerEnvelope };

export enum STATUS_CODE {
  OK = 200,
  NOT_MODIFIED = 304,
  BAD_REQUEST = 400,
  UNAUTHORIZED = 401,
  PRECONDITION_FAILED = 412,
  SERVER_UNAVAILABLE = 503,
  GATEWAY_TIMEOUT = 504,
  /** Stands in the data of payment replies. */
  OUTDATED_FLOW = 4002,
}

type Headers = Record<string, string>;
const HEADER_GET: Headers = { Accept: 'application/JSON', 'Content-Type': 'application/JSON' };
const HEADER_POST_AND_PUT: Headers = { Accept: 'application/JSON', 'Content-Type': 'application/json; charset=utf-8' };

/** How the HTTP layer says that no reply came. */
export const REQUEST_TIMEOUT_ERROR_MESSAGE = 'Network Error';

interface GetCall {
  url: string;
  /** Whether the shared cookies go along, and new ones are kept. True when not said. */
  needCredential?: boolean;
  /** In place of the usual ones. */
  headers?: Headers;
  /** Milliseconds. */
  timer?: number;
  /** It changes nothing, so it may be sent again when its answer is missing. Some GET calls claim a reward. */
  onlyReads?: boolean;
}
interface SendCall extends GetCall {
  /** A text goes as it is, a record as JSON. */
  data?: unknown;
}

export const getHeader = ({ disableCache = false } = {}): Headers =>
  disableCache ? { ...HEADER_GET, 'Cache-Control': 'no-cache' } : { ...HEADER_GET };

export function getUserAgent(): string {
  const { packageId, versionName, manufacturer, model, osVersion } = deviceFacts();
  return `${packageId}/${versionName}; ${system}/${manufacturer}/${model}/${osVersion}`;
}

/** What the servers call this app. */
export function getAppTypeInfo(): AppTypeInfo {
  const mapping = TorvexPlatform.getAppTypeMapping() ?? {};
  return mapping[deviceFacts().packageId] ?? Object.values(mapping)[0] ?? { appType: 'app', appTypeId: 2 };
}

/** These win over a call's own headers of the same names. */
function commonHeaders(): Headers {
  const { appType, appTypeId } = getAppTypeInfo();
  return {
    // A browser names itself and lets no page do it.
    ...(!inBrowser && { 'User-Agent': getUserAgent() }),
    'App-Type': appType,
    'App-Type-Id': String(appTypeId),
    'App-Version': deviceFacts().versionName,
    'Bundle-Version': TorvexPlatform.getBundleVersion() ?? '',
  };
}

const envelopeOf = (body: unknown): ServerEnvelope => (typeof body === 'object' && body !== null ? body : {});

/** A screen that was given anything else to write would break. */
const textIn = (said: unknown): string => (typeof said === 'string' ? said : '');

/** What the server may say in any reply, whatever was asked. */
function heed(body: unknown, session: string) {
  const { status, headers } = envelopeOf(body);
  const error = status?.errors?.[0];
  if (Number(error?.code) === STATUS_CODE.UNAUTHORIZED) expireSession(session);
  const walletSwitch = headers?.walletSwitch;
  if (walletSwitch !== undefined && walletSwitch !== null) WalletSwitchConfig.setWalletSwitchEnable(walletSwitch);
  if (Number(error?.code) === STATUS_CODE.PRECONDITION_FAILED) {
    TorvexPlatform.getStoreInstance()?.dispatch(serverAppUpdate({ message: textIn(error?.data?.message) }));
  }
}

/** The text for the user, also for a reply that arrived but says that the call failed. */
export function getErrorMessage(body?: unknown, failure?: string): string {
  const { status, data } = envelopeOf(body);
  if (isYes(status?.success) && data) return textIn((data as { message?: unknown }).message);
  const error = status?.errors?.[0];
  const isOffline = failure === REQUEST_TIMEOUT_ERROR_MESSAGE;
  return (
    textIn(error?.data) ||
    textIn(error?.message) ||
    languagesJson.getValue('errorMessage', isOffline ? 'internetIssue' : 'errorTryAgain')
  );
}

/** A reply can arrive well and say that the server has refused: this is the body of one that says that all is well. */
export const acceptedBody = <Body extends ServerEnvelope>(result: ApiResult<Body>): Body | undefined =>
  result.success && isYes(result.body.status?.success) ? result.body : undefined;

export const isAccepted = (result: ApiResult<ServerEnvelope>): boolean => acceptedBody(result) !== undefined;

/** What a call brings, where that alone counts: an envelope that does not speak of success has not refused. */
export const payloadOf = <Data>(result: ApiResult<ServerEnvelope<Data>>): Data | undefined =>
  result.success && !isNo(result.body.status?.success) ? (result.body.data ?? undefined) : undefined;

/** Why a call was not accepted, for the user. */
export const failureOf = (result: ApiResult<ServerEnvelope>): string =>
  result.success ? getErrorMessage(result.body) : result.errorMessage;

export const getErrorCode = (body?: unknown): number =>
  Number(envelopeOf(body).status?.errors?.[0]?.code) || STATUS_CODE.BAD_REQUEST;

async function send<Body>(
  method: 'GET' | 'POST' | 'PUT',
  { url, data, headers, needCredential = true, timer = getApiCallTimeout(), onlyReads = false }: SendCall,
): Promise<ApiResult<Body>> {
  const session = currentSession();
  const limit = timeLimit(timer, () => trackAnalyticsEvent('API_CALL', ApiEvents.TIMEOUT, { url, timeout: timer }));
  try {
    const ask = (signal: AbortSignal) =>
      http.request<Body>({
        method,
        url,
        data,
        headers: { ...(headers ?? (method === 'GET' ? HEADER_GET : HEADER_POST_AND_PUT)), ...commonHeaders() },
        withCredentials: needCredential,
        signal,
      });
    const request = onlyReads ? askAfterRest(ask, limit.signal, timer) : ask(limit.signal);
    const reply = await (data instanceof FormData ? undisturbed(request) : request);
    noteReply();
    noteAnswer(url, reply.status, reply.data);
    // Whoever asks without cookies is a stranger to the server: its refusal says nothing of the player's session.
    heed(reply.data, needCredential ? session : '');
    // Callers read fields of it, also when the server has sent nothing.
    return { success: true, status: reply.status, body: reply.data ?? ({} as Body) };
  } catch (error) {
    const { status, data: body } = (isAxiosError(error) && error.response) || {};
    noteAnswer(url, status, body);
    const failure = error instanceof Error ? error.message : undefined;
    const said = { errorMessage: getErrorMessage(body, failure), errorCode: getErrorCode(body) };
    return { success: false, error, ...said, status, body };
  } finally {
    limit.stop();
  }
}

/** These never fail: whoever calls them reads from the result what to show. */
export const get = <Body = ServerEnvelope>(call: GetCall) => send<Body>('GET', call);
export const post = <Body = ServerEnvelope>(call: SendCall) => send<Body>('POST', call);
export const put = <Body = ServerEnvelope>(call: SendCall) => send<Body>('PUT', call);
