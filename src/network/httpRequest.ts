import axios, { type AxiosResponse, type RawAxiosRequestHeaders, type ResponseType } from 'axios';
import { timeLimit } from '@/device/awakeTime';
import { markReplyReceived, requestAfterIdle } from '@/device/requestAfterIdle';
import { recordReply } from '@/platform';
import { APP_VERSION, appType, appTypeId, BASE_URL, Config } from '@/src/core/environment';

const TIMEOUT_MS = 10_000;

/** Headers that tell the game's servers which edition and version of the app sends a request. */
export const appTypeHeader = {
  'App-Type': appType(),
  'App-Type-Id': appTypeId(),
  'App-Version': APP_VERSION,
  'Bundle-Version': Config.BUNDLE_VERSION,
};

interface HttpOptions {
  /** A path below `baseURL`, or a full URL. */
  url: string;
  baseURL?: string;
  method?: 'get' | 'post';
  headers?: RawAxiosRequestHeaders;
  params?: Record<string, unknown>;
  data?: unknown;
  timeout?: number;
  withCredentials?: boolean;
  responseType?: ResponseType;
  /** Whether the request changes nothing, so that it can be sent again if there is no response. */
  onlyReads?: boolean;
}

export type LobbyResult<Data = unknown> =
  /** The server has responded, perhaps with a refusal. The HTTP `status` is only set for JSON calls. */
  | { isError: false; data: Data; status?: number }
  /** Unless `isRefused` is set, the server may still have carried out the request. */
  | { isError: true; message: string; isRefused?: boolean };

/** Shown to players if the server has given no reason. */
export const DEFAULT_ERROR_TEXT = 'Something went wrong. Please retry';

/** Returns any response with a status below 500, even a refusal. Throws on others, and if none arrives in time. */
export async function httpRequest<Data = ArrayBuffer>({
  baseURL = BASE_URL,
  method = 'get',
  headers,
  timeout = TIMEOUT_MS,
  withCredentials = true,
  responseType = 'arraybuffer',
  onlyReads = false,
  ...rest
}: HttpOptions): Promise<AxiosResponse<Data>> {
  const timer = timeLimit(timeout);
  const send = (signal: AbortSignal) =>
    axios.request<Data>({
      ...rest,
      baseURL,
      method,
      headers: { ...headers, Accept: 'application/json', ...appTypeHeader },
      withCredentials,
      responseType,
      signal,
      validateStatus: (status) => status < 500,
    });
  try {
    const reply = await (onlyReads ? requestAfterIdle(send, timer.signal, timeout) : send(timer.signal));
    markReplyReceived();
    // If a value turns out to be malformed, the error report can name this call.
    recordReply(rest.url, reply.status, reply.data);
    return reply;
  } catch (failure) {
    if (timer.signal.aborted) throw new Error('Network Error');
    const reply = axios.isAxiosError(failure) ? failure.response : undefined;
    recordReply(rest.url, reply?.status);
    throw reply ? new Error(DEFAULT_ERROR_TEXT, { cause: failure }) : failure;
  } finally {
    timer.stop();
  }
}

/** Only for requests that change nothing: they may be sent twice (see `requestAfterIdle`). */
export const getRequest = <Data>(url: string, params?: Record<string, unknown>, timeout?: number) =>
  requestJson<Data>({ url, params, timeout, onlyReads: true });

export const postRequest = <Data>(url: string, data: unknown, headers?: RawAxiosRequestHeaders) =>
  requestJson<Data>({ url, data, headers, method: 'post' });

/** Sends a JSON request. Never throws. */
async function requestJson<Data>(options: HttpOptions): Promise<LobbyResult<Data>> {
  try {
    const { data, status } = await httpRequest<Data>({ ...options, responseType: 'json' });
    return { isError: false, data, status };
  } catch (failure) {
    return { isError: true, message: failure instanceof Error ? failure.message : String(failure) };
  }
}
