import { type ApiResult, get, getErrorCode, post, type ServerEnvelope, STATUS_CODE } from '../http/ApiCall';
import { isNo, isYes } from '../http/verdictOn';
import { isRecord } from '../utils/isRecord';
import { baseUrl } from '../utils/urls';
import type { InstantAddress, SessionResponse } from './authActions';

const LOGOUT_WAIT_MS = 3_000;

type SessionBody = ServerEnvelope<SessionResponse['data']>;
type SessionResult = ApiResult<SessionBody>;

/** The HTTP statuses of a deliberate refusal. */
const REFUSALS = [400, 403];

/** The server was too busy or requires a newer app, which says nothing about the session. */
const isBusy = (code: number) => [408, 412, 429].includes(code) || (code >= 500 && code < 600);

/** A server error, which can be temporary, or permanent for a session that the server cannot read. */
const FAILED = 500;

/** Whether the body may be a refusal from a server that leaves out all false and empty fields. */
const isBare = ({ status, data }: SessionBody) => isRecord(status) && !data?.loggedInUserId;

/** Returns the code of a refusal. Some servers leave out `success: false` and send only the error. */
function refusalOf({ success, status = 0, body }: SessionResult): number | undefined {
  if (status === STATUS_CODE.UNAUTHORIZED) return status;
  if (!success && !REFUSALS.includes(status)) return undefined;
  const { success: isGood, errors } = (body as SessionBody | undefined)?.status ?? {};
  const isRefused = isNo(isGood) || (!isGood && (errors?.[0] !== undefined || (success && isBare(body))));
  return isRefused ? getErrorCode(body) : undefined;
}

/** Whether the server has refused the session. Nothing else ends it. */
export function isSessionEnded(result: SessionResult): boolean {
  const code = refusalOf(result);
  return code !== undefined && !isBusy(code);
}

export const isSessionActive = (result: SessionResult): result is Extract<SessionResult, { success: true }> =>
  result.success && isYes(result.body.status?.success);

/**
 * Whether a response neither confirms nor ends the session. That is usually temporary. But if it never changes, the
 * session must end, or the user could not reach the login.
 */
export const isInconclusive = (result: SessionResult): boolean =>
  isSessionActive(result) ? !result.body.data?.loggedInUserId : refusalOf(result) === FAILED;

const inFlight = new Set<Promise<SessionResult>>();

/** Requests the session. If the user retries on a slow connection, a response to the earlier request is used too. */
export function startSession(): Promise<SessionResult> {
  const request: Promise<SessionResult> = get({ url: `${baseUrl()}api/user/session` });
  inFlight.add(request);
  void request.then(() => inFlight.delete(request));
  return new Promise((resolve) => {
    for (const pending of inFlight) {
      void pending.then((result) => {
        if (isSessionActive(result) || isSessionEnded(result) || pending === request) resolve(result);
      });
    }
  });
}

/** With a short timeout: the device forgets the session even if the server does not respond. */
export const logout = () => post({ url: `${baseUrl()}api/auth/logout`, data: {}, timer: LOGOUT_WAIT_MS });

/** The only response with its payload outside `data`. */
export const getInstantAddressVerificationData = () =>
  get<ServerEnvelope & { addressValidationConfig?: InstantAddress }>({ url: `${baseUrl()}api/global/config` });
