import { type ApiResult, get, getErrorCode, post, type ServerEnvelope, STATUS_CODE } from '../http/ApiCall';
import { isNo, isYes } from '../http/verdictOn';
import { isRecord } from '../utils/isRecord';
import { baseUrl } from '../utils/urls';
import type { InstantAddress, SessionResponse } from './authActions';

const LOGOUT_WAIT_MS = 3_000;

type SessionBody = ServerEnvelope<SessionResponse['data']>;
type SessionResult = ApiResult<SessionBody>;

/** The HTTP statuses with which a server refuses what it has heard. */
const REFUSALS = [400, 403];

/** With these the server was too busy, or wants a newer app: of the session it tells nothing. */
const isBusy = (code: number) => [408, 412, 429].includes(code) || (code >= 500 && code < 600);

/** Something went wrong: in a bad moment, or each time that the server hears of a session which it cannot read. */
const FAILED = 500;

/** What is left of a refusal where all that is false or empty is left out. */
const isBare = ({ status, data }: SessionBody) => isRecord(status) && !data?.loggedInUserId;

/** The code with which the server refuses. Some leave out that it is no success, and say what is wrong all the same. */
function refusalOf({ success, status = 0, body }: SessionResult): number | undefined {
  if (status === STATUS_CODE.UNAUTHORIZED) return status;
  if (!success && !REFUSALS.includes(status)) return undefined;
  const { success: isGood, errors } = (body as SessionBody | undefined)?.status ?? {};
  const isRefused = isNo(isGood) || (!isGood && (errors?.[0] !== undefined || (success && isBare(body))));
  return isRefused ? getErrorCode(body) : undefined;
}

/** Only a refusal ends a session. */
export function hasEnded(result: SessionResult): boolean {
  const code = refusalOf(result);
  return code !== undefined && !isBusy(code);
}

export const goesOn = (result: SessionResult): result is Extract<SessionResult, { success: true }> =>
  result.success && isYes(result.body.status?.success);

/** One such answer may be a bad moment; whoever gets it each time would never reach the login. */
export const isDoubtful = (result: SessionResult): boolean =>
  goesOn(result) ? !result.body.data?.loggedInUserId : refusalOf(result) === FAILED;

const underWay = new Set<Promise<SessionResult>>();

/** On a slow line the user asks again before the answer is there: then the earlier one counts as well. */
export function startSession(): Promise<SessionResult> {
  const request: Promise<SessionResult> = get({ url: `${baseUrl()}api/user/session` });
  underWay.add(request);
  void request.then(() => underWay.delete(request));
  return new Promise((resolve) => {
    for (const asked of underWay) {
      void asked.then((result) => {
        if (goesOn(result) || hasEnded(result) || asked === request) resolve(result);
      });
    }
  });
}

/** Nobody should wait long to be signed out: the phone forgets the session even if the server does not answer. */
export const logout = () => post({ url: `${baseUrl()}api/auth/logout`, data: {}, timer: LOGOUT_WAIT_MS });

/** The one reply whose payload lies beside "data". */
export const getInstantAddressVerificationData = () =>
  get<ServerEnvelope & { addressValidationConfig?: InstantAddress }>({ url: `${baseUrl()}api/global/config` });
