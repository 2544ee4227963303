import axios, { type AxiosResponse, type RawAxiosRequestHeaders, type ResponseType } from 'axios';
import { askAfterRest, noteReply } from '@/device/askAfterRest';
import { timeLimit } from '@/device/awakeTime';
import { noteAnswer } from '@/platform';
import { APP_VERSION, appType, appTypeId, BASE_URL, Config } from '@/src/core/environment';

const TIMEOUT_MS = 10_000;

/** Tells the game's servers which app is asking. */
export const appTypeHeader = {
  'App-Type': appType(),
  'App-Type-Id': appTypeId(),
  'App-Version': APP_VERSION,
  'Bundle-Version': Config.BUNDLE_VERSION,
};

interface HttpOptions {
  /** A path below `baseURL`, or a whole address. */
  url: string;
  baseURL?: string;
  method?: 'get' | 'post';
  headers?: RawAxiosRequestHeaders;
  params?: Record<string, unknown>;
  data?: unknown;
  timeout?: number;
  withCredentials?: boolean;
  responseType?: ResponseType;
  /** It changes nothing, so it may be sent again when its answer is missing. */
  onlyReads?: boolean;
}

export type LobbyResult<Data = unknown> =
  /** `status` is HTTP's, of a JSON call. */
  | { isError: false; data: Data; status?: number }
  /** Unless the server itself has refused, it may have done what was asked. */
  | { isError: true; message: string; isRefused?: boolean };

/** What players read when the server has given no reason of its own. */
export const NO_REASON = 'Something went wrong. Please retry';

/** Every status below 500 is a reply; anything else, and a server that stays silent, is a failure. */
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
  const limit = timeLimit(timeout);
  const ask = (signal: AbortSignal) =>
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
    const reply = await (onlyReads ? askAfterRest(ask, limit.signal, timeout) : ask(limit.signal));
    noteReply();
    noteAnswer(rest.url, reply.status, reply.data);
    return reply;
  } catch (failure) {
    if (limit.signal.aborted) throw new Error('Network Error');
    const reply = axios.isAxiosError(failure) ? failure.response : undefined;
    noteAnswer(rest.url, reply?.status);
    throw reply ? new Error(NO_REASON, { cause: failure }) : failure;
  } finally {
    limit.stop();
  }
}

/** For what only reads: after a rest it may be sent twice. */
export const getRequest = <Data>(url: string, params?: Record<string, unknown>, timeout?: number) =>
  resultOf<Data>({ url, params, timeout, onlyReads: true });

export const postRequest = <Data>(url: string, data: unknown, headers?: RawAxiosRequestHeaders) =>
  resultOf<Data>({ url, data, headers, method: 'post' });

/** Never throws. A refusal by the server is a reply: its body tells. */
async function resultOf<Data>(options: HttpOptions): Promise<LobbyResult<Data>> {
  try {
    const { data, status } = await httpRequest<Data>({ ...options, responseType: 'json' });
    return { isError: false, data, status };
  } catch (failure) {
    return { isError: true, message: failure instanceof Error ? failure.message : String(failure) };
  }
}
