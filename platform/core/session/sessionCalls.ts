import { type ApiResult, get, getErrorCode, post, type ServerEnvelope, STATUS_CODE } from '../http/ApiCall';
import { isNo, isYes } from '../http/verdictOn';
import { isRecord } from '../utils/isRecord';
import { baseUrl } from '../utils/urls';
import type { InstantAddress, SessionResponse } from './authActions';

// A response can confirm the session, end it, or do neither, for example if the server is too busy. Users must not be
// signed out by a temporary failure.

const LOGOUT_TIMEOUT_MS = 3_000;

export type SessionBody = ServerEnvelope<SessionResponse['data']>;
type SessionResult = ApiResult<SessionBody>;

/** The HTTP statuses of a deliberate refusal. */
const REFUSAL_STATUSES = [400, 403];

/** The server was too busy or requires a newer app, which says nothing about the session. */
const isBusy = (code: number) => [408, 412, 429].includes(code) || (code >= 500 && code < 600);

const SERVER_ERROR = 500;

/** Whether the body has an envelope but no user: a refusal, if the server leaves out all false and empty fields. */
const hasNoUser = ({ status, data }: SessionBody) => isRecord(status) && !data?.loggedInUserId;

/** Returns the error code if the server has refused the session, otherwise undefined. */
function refusalCode({ success: isHttpSuccess, status = 0, body }: SessionResult): number | undefined {
  if (status === STATUS_CODE.UNAUTHORIZED) return status;
  if (!isHttpSuccess && !REFUSAL_STATUSES.includes(status)) return undefined;
  const { success, errors } = (body as SessionBody | undefined)?.status ?? {};
  // Some servers leave out `success: false`. Then an error means a refusal, and so does a response without a user.
  const isImplicitRefusal = !success && (errors?.[0] !== undefined || (isHttpSuccess && hasNoUser(body)));
  return isNo(success) || isImplicitRefusal ? getErrorCode(body) : undefined;
}

export function isSessionEnded(result: SessionResult): boolean {
  const code = refusalCode(result);
  return code !== undefined && !isBusy(code);
}

export const isSessionActive = (result: SessionResult): result is Extract<SessionResult, { success: true }> =>
  result.success && isYes(result.body.status?.success);

/**
 * Whether the server seems unable to read the session: it reports an internal error, or confirms the session without
 * naming the user. If that never changes, the session must end, or the user could not reach the login.
 */
export const isSessionUnreadable = (result: SessionResult): boolean =>
  isSessionActive(result) ? !result.body.data?.loggedInUserId : refusalCode(result) === SERVER_ERROR;

const runningRequests = new Set<Promise<SessionResult>>();

/** If the user retries on a slow connection, a response to an earlier request counts too. */
export function startSession(): Promise<SessionResult> {
  const request: Promise<SessionResult> = get({ url: `${baseUrl()}api/user/session` });
  runningRequests.add(request);
  void request.then(() => runningRequests.delete(request));
  return new Promise((resolve) => {
    for (const pending of runningRequests) {
      void pending.then((result) => {
        if (isSessionActive(result) || isSessionEnded(result) || pending === request) resolve(result);
      });
    }
  });
}

/** With a short timeout: the device forgets the session even if the server does not respond. */
export const logout = () => post({ url: `${baseUrl()}api/auth/logout`, data: {}, timer: LOGOUT_TIMEOUT_MS });

/** Returns what the user gains by verifying an address immediately. The payload is not in `data`, as it usually is. */
export const getInstantAddressVerificationData = () =>
  get<ServerEnvelope & { addressValidationConfig?: InstantAddress }>({ url: `${baseUrl()}api/global/config` });
