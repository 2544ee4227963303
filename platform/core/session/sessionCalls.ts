import { type ApiResult, get, post, type ServerEnvelope } from '../http/ApiCall';
import { baseUrl } from '../utils/urls';
import type { InstantAddress, SessionResponse } from './authActions';

const LOGOUT_WAIT_MS = 3_000;

type SessionResult = ApiResult<ServerEnvelope<SessionResponse['data']>>;

const underWay = new Set<Promise<SessionResult>>();

/** On a slow line the user asks again before the answer is there: then the earlier one counts as well. */
export function startSession(): Promise<SessionResult> {
  const request: Promise<SessionResult> = get({ url: `${baseUrl()}api/user/session` });
  underWay.add(request);
  void request.then(() => underWay.delete(request));
  return new Promise((resolve) => {
    for (const asked of underWay) {
      void asked.then((result) => {
        if (result.success || asked === request) resolve(result);
      });
    }
  });
}

/** Nobody should wait long to be signed out: the phone forgets the session even if the server does not answer. */
export const logout = () => post({ url: `${baseUrl()}api/auth/logout`, data: {}, timer: LOGOUT_WAIT_MS });

/** The one reply whose payload lies beside "data". */
export const getInstantAddressVerificationData = () =>
  get<ServerEnvelope & { addressValidationConfig?: InstantAddress }>({ url: `${baseUrl()}api/global/config` });
