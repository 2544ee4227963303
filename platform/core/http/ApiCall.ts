import { isAxiosError } from 'axios';
import { timeLimit } from '@/device/awakeTime';
import { deviceInfo } from '@/device/deviceInfo';
import { markReplyReceived, requestAfterIdle } from '@/device/requestAfterIdle';
import { inBrowser, system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { withoutInterruption } from '../dialogs/mayInterrupt';
import { type AppTypeInfo, TorvexPlatform } from '../registry/TorvexPlatform';
import { WalletSwitchConfig } from '../registry/WalletSwitchConfig';
import { serverAppUpdate } from '../settings/settingsResults';
import type { ApiResult, ServerEnvelope } from './ApiResult';
import { getApiCallTimeout } from './apiCallTimeout';
import { http } from './http';
import { recordReply } from './malformedReplies';
import { currentSession, expireSession } from './sessionExpiry';
import { isNo, isYes } from './verdictOn';

// `get`, `post` and `put` never throw, but resolve with an `ApiResult`. A server can refuse a call with status 200, so
// read the result with `acceptedBody`, `payloadOf` or, where money is involved, `verdictOn`.

const ApiEvents = eventNames('analytics', { TIMEOUT: 'MPF_API_TIMEOUT' });

export type { ApiResult, ServerEnvelope };

/** HTTP statuses, which the servers also use as error codes in the body. */
export enum STATUS_CODE {
  OK = 200,
  NOT_MODIFIED = 304,
  BAD_REQUEST = 400,
  UNAUTHORIZED = 401,
  PRECONDITION_FAILED = 412,
  SERVER_UNAVAILABLE = 503,
  GATEWAY_TIMEOUT = 504,
  /** Not an HTTP status: the wallet or the offer has changed since the player opened add cash. */
  OUTDATED_FLOW = 4002,
}

type Headers = Record<string, string>;
const HEADER_GET: Headers = { Accept: 'application/JSON', 'Content-Type': 'application/JSON' };
const HEADER_POST_AND_PUT: Headers = { Accept: 'application/JSON', 'Content-Type': 'application/json; charset=utf-8' };

/** The HTTP client's error message when there is no connection. Despite the name, not used for timeouts. */
export const REQUEST_TIMEOUT_ERROR_MESSAGE = 'Network Error';

interface GetCall {
  url: string;
  /** Whether to send the session's cookies and store new ones. True by default. */
  needCredential?: boolean;
  /** Replaces the default headers. */
  headers?: Headers;
  /** Timeout in milliseconds. */
  timer?: number;
  /** The call changes nothing, so it can be sent again if no response arrives. Some GET calls claim a reward. */
  onlyReads?: boolean;
  /** Ends the call early when aborted. A late response then can't replace the session's cookie either. */
  endedBy?: AbortSignal;
}
interface SendCall extends GetCall {
  /** A string is sent as it is, an object as JSON. */
  data?: unknown;
}

export const getHeader = ({ disableCache = false } = {}): Headers =>
  disableCache ? { ...HEADER_GET, 'Cache-Control': 'no-cache' } : { ...HEADER_GET };

export function getUserAgent(): string {
  const { packageId, versionName, manufacturer, model, osVersion } = deviceInfo();
  return `${packageId}/${versionName}; ${system}/${manufacturer}/${model}/${osVersion}`;
}

/** Returns the name and number by which the servers know this app. An unlisted package counts as the first one. */
export function getAppTypeInfo(): AppTypeInfo {
  const mapping = TorvexPlatform.getAppTypeMapping() ?? {};
  return mapping[deviceInfo().packageId] ?? Object.values(mapping)[0] ?? { appType: 'app', appTypeId: 2 };
}

/** Returns the headers that identify the app. They override a call's own headers of the same name. */
function commonHeaders(): Headers {
  const { appType, appTypeId } = getAppTypeInfo();
  return {
    // Browsers send their own User-Agent, and some don't let a page change it.
    ...(!inBrowser && { 'User-Agent': getUserAgent() }),
    'App-Type': appType,
    'App-Type-Id': String(appTypeId),
    'App-Version': deviceInfo().versionName,
    'Bundle-Version': TorvexPlatform.getBundleVersion() ?? '',
  };
}

const envelopeOf = (body: unknown): ServerEnvelope => (typeof body === 'object' && body !== null ? body : {});

/** Returns "" for anything but a string: an object would crash the screen that renders it. */
const textOrEmpty = (value: unknown): string => (typeof value === 'string' ? value : '');

/**
 * Handles an expired session, a required update and a change of wallet. Not called for responses with an HTTP error.
 */
function handleCommonFields(body: unknown, session: string) {
  const { status, headers } = envelopeOf(body);
  const error = status?.errors?.[0];
  if (Number(error?.code) === STATUS_CODE.UNAUTHORIZED) expireSession(session);
  const walletSwitch = headers?.walletSwitch;
  if (walletSwitch !== undefined && walletSwitch !== null) WalletSwitchConfig.setWalletSwitchEnable(walletSwitch);
  if (Number(error?.code) === STATUS_CODE.PRECONDITION_FAILED) {
    TorvexPlatform.getStoreInstance()?.dispatch(
      serverAppUpdate({ message: textOrEmpty((error?.data as { message?: unknown } | undefined)?.message) }),
    );
  }
}

/** Returns the server's message to the user, or a general one. `failure`: the HTTP client's error message, if any. */
export function getErrorMessage(body?: unknown, failure?: string): string {
  const { status, data } = envelopeOf(body);
  if (isYes(status?.success) && data) return textOrEmpty((data as { message?: unknown }).message);
  const error = status?.errors?.[0];
  const isOffline = failure === REQUEST_TIMEOUT_ERROR_MESSAGE;
  return (
    textOrEmpty(error?.data) ||
    textOrEmpty(error?.message) ||
    languagesJson.getValue('errorMessage', isOffline ? 'internetIssue' : 'errorTryAgain')
  );
}

/** Returns the body if the server has accepted the call: a response with status 200 can still be a refusal. */
export const acceptedBody = <Body extends ServerEnvelope>(result: ApiResult<Body>): Body | undefined =>
  result.success && isYes(result.body.status?.success) ? result.body : undefined;

export const isAccepted = (result: ApiResult<ServerEnvelope>): boolean => acceptedBody(result) !== undefined;

/** Returns the data of a call unless the server refused it. Unlike `acceptedBody`, needs no explicit success flag. */
export const payloadOf = <Data>(result: ApiResult<ServerEnvelope<Data>>): Data | undefined =>
  result.success && !isNo(result.body.status?.success) ? (result.body.data ?? undefined) : undefined;

/** Returns the message that tells the user why a call was not accepted. */
export const failureOf = (result: ApiResult<ServerEnvelope>): string =>
  result.success ? getErrorMessage(result.body) : result.errorMessage;

export const getErrorCode = (body?: unknown): number =>
  Number(envelopeOf(body).status?.errors?.[0]?.code) || STATUS_CODE.BAD_REQUEST;

async function send<Body>(
  method: 'GET' | 'POST' | 'PUT',
  { url, data, headers, needCredential = true, timer = getApiCallTimeout(), onlyReads = false, endedBy }: SendCall,
): Promise<ApiResult<Body>> {
  const session = currentSession();
  const limit = timeLimit(timer, () => trackAnalyticsEvent('API_CALL', ApiEvents.TIMEOUT, { url, timeout: timer }));
  if (endedBy?.aborted) limit.abort();
  endedBy?.addEventListener('abort', limit.abort);
  try {
    const sendRequest = (signal: AbortSignal) =>
      http.request<Body>({
        method,
        url,
        data,
        headers: { ...(headers ?? (method === 'GET' ? HEADER_GET : HEADER_POST_AND_PUT)), ...commonHeaders() },
        withCredentials: needCredential,
        signal,
      });
    // After a pause, the connection may be dead: a call that only reads is then sent again.
    const request = onlyReads ? requestAfterIdle(sendRequest, limit.signal, timer) : sendRequest(limit.signal);
    // `FormData` is an upload, which a restart for an update would abort.
    const reply = await (data instanceof FormData ? withoutInterruption(request) : request);
    markReplyReceived();
    recordReply(url, reply.status, reply.data);
    // Without cookies the server doesn't know the user: its refusal doesn't mean that the session has expired.
    handleCommonFields(reply.data, needCredential ? session : '');
    // Callers read fields of the body even if the server sent none.
    return { success: true, status: reply.status, body: reply.data ?? ({} as Body) };
  } catch (error) {
    const { status, data: body } = (isAxiosError(error) && error.response) || {};
    recordReply(url, status, body);
    const failure = error instanceof Error ? error.message : undefined;
    const explanation = { errorMessage: getErrorMessage(body, failure), errorCode: getErrorCode(body) };
    return { success: false, error, ...explanation, status, body };
  } finally {
    limit.stop();
  }
}

export const get = <Body = ServerEnvelope>(call: GetCall) => send<Body>('GET', call);
export const post = <Body = ServerEnvelope>(call: SendCall) => send<Body>('POST', call);
export const put = <Body = ServerEnvelope>(call: SendCall) => send<Body>('PUT', call);
