import { call, put } from 'redux-saga/effects';
import { dropCookies } from '@/device/cookies';
import { reportError } from '../analytics/SentryProvider';
import { SESSION_STATUS } from '../constants';
import { getErrorCode, STATUS_CODE } from '../http/ApiCall';
import type { ApiResult, ServerEnvelope } from '../http/ApiResult';
import { LOCATION_BLOCK_TYPE, type Ruling, rulingFor } from '../location/locationVerdict';
import { AsyncStorageProvider } from '../storage';
import { type Answer, attempt, eachSession, type Result, type Saga, serveLatest, serveOnce } from '../store/serve';
import { isPaidPlaystoreFlavour } from '../utils/editions';
import { forgetUser } from './atLogout';
import {
  fetchInstantAddressVerificationData,
  type LocationVerdict,
  logoutUser,
  logoutUserSucceed,
  setAllowedFlows,
  setGeoLocationInvalid,
  setGeoLocationValid,
  setInstantAddressVerificationData,
  setUserAddress,
  setUserLocation,
  startSession as startSessionAction,
  startSessionSucceed,
  validateGeolocationAction,
  validateStatelocationAction,
} from './authActions';
import {
  apiCallForvalidateGeolocation,
  apiCallForvalidateStatelocation,
  getInstantAddressVerificationData,
  logout,
  startSession,
} from './sessionCalls';

const forget = () => forgetUser((error) => reportError(error, 'logout'));

function* restoreSession(): Saga<SESSION_STATUS> {
  const userId: string | null = yield call(AsyncStorageProvider.getUserId);
  if (!userId) return SESSION_STATUS.userLoggedOut;
  const result: Result<typeof startSession> = yield call(startSession);
  if (!result.success) return SESSION_STATUS.externalError;
  const stillUserId: string | null = yield call(AsyncStorageProvider.getUserId);
  if (getErrorCode(result.body) === STATUS_CODE.UNAUTHORIZED) {
    // The next to sign in on this phone may be somebody else.
    if (stillUserId === userId) yield call(forget);
    return SESSION_STATUS.sessionExpired;
  }
  // A web page, an empty reply, another refusal: only the server's own word ends a session.
  if (!result.body.status?.success || !result.body.data?.loggedInUserId) return SESSION_STATUS.externalError;
  // Whoever has signed out while the server was thinking stays signed out.
  if (stillUserId !== userId) return SESSION_STATUS.userLoggedOut;
  yield put(startSessionSucceed(result.body));
  if (isPaidPlaystoreFlavour()) yield put(fetchInstantAddressVerificationData());
  return SESSION_STATUS.success;
}

type StartSession = ReturnType<typeof startSessionAction>;

/** The first screen waits for the answer, so there always is one. */
function* fetchSessionData(_action: StartSession, answer: Answer<StartSession>): Saga {
  let status = SESSION_STATUS.externalError;
  try {
    status = yield* restoreSession();
  } catch (error) {
    reportError(error, 'session');
  }
  yield* answer(({ payload }) => payload.callback?.(status));
}

/** Step by step, whatever fails on the way: the phone must have forgotten the user at the end. */
function* startLogoutUser({ payload }: ReturnType<typeof logoutUser>): Saga {
  if (!payload.sessionExpired) yield* attempt('logout', logout);
  // The server may not have heard: a session that still lives there must not stay on the phone.
  yield* attempt('logout', dropCookies);
  yield put(logoutUserSucceed());
  yield call(forget);
}

type VerdictResult = ApiResult<ServerEnvelope<LocationVerdict>>;

const verdictOf = (result: VerdictResult) => (result.success ? result.body.data : undefined);
const httpStatusOf = (result: VerdictResult) => (result.success ? result.status : undefined);

/** What the gate reads at its next check. A place that bars the user takes back an earlier pass. */
function keepVerdict(verdict: LocationVerdict, { restricted }: Ruling, state?: string) {
  const { blockType, allowedFlows, isStrict } = verdict;
  const status = isStrict ? LOCATION_BLOCK_TYPE.STRICT : LOCATION_BLOCK_TYPE.NONE;
  void AsyncStorageProvider.setStrictLocationBlockStatus({ status, state: verdict.state });
  if (restricted) {
    void AsyncStorageProvider.removeUserLocationDetail();
    return;
  }
  const detail = { isLocationRestricted: false, blockType, allowedFlows, locationFetchedTime: Date.now(), state };
  void AsyncStorageProvider.setUserLocationDetail(detail);
}

function* tellStore(body: ServerEnvelope<LocationVerdict>): Saga {
  const { address, allowedFlows } = body.data ?? {};
  yield put(setUserAddress({ ...address, verified: Boolean(address?.state) }));
  yield put(setUserLocation(body));
  yield put(setAllowedFlows(allowedFlows, address?.allowedFlows));
}

const COULD_NOT_FETCH = { code: 3, message: 'Could not fetch location' };
const NO_RULING: Ruling = { valid: false, restricted: false };

type AskByPosition = ReturnType<typeof validateGeolocationAction>;
function* validateGeoLocation(action: AskByPosition, answer: Answer<AskByPosition>): Saga {
  const start = Date.now();
  const result: VerdictResult = yield call(apiCallForvalidateGeolocation, action);
  const duration = Date.now() - start;
  const verdict = verdictOf(result);
  const httpStatus = httpStatusOf(result);
  const tell = ({ locationCheckSrc, onSuccess }: AskByPosition) => {
    const { valid, restricted } = rulingFor(locationCheckSrc, verdict) ?? NO_RULING;
    onSuccess?.(valid, restricted, httpStatus, duration, false, verdict?.country);
  };
  const ruling = rulingFor(action.locationCheckSrc, verdict);
  if (!result.success || !verdict || !ruling) {
    yield* answer(tell);
    return;
  }
  try {
    keepVerdict(verdict, ruling, verdict.state);
    yield put(ruling.valid ? setGeoLocationValid() : setGeoLocationInvalid());
    yield* answer(tell);
    yield* tellStore(result.body);
  } catch (error) {
    reportError(error, 'location');
    yield* answer(({ onError }) => onError?.(COULD_NOT_FETCH, httpStatus));
  }
}

type AskByState = ReturnType<typeof validateStatelocationAction>;
function* validateStateLocation(action: AskByState, answer: Answer<AskByState>): Saga {
  const start = Date.now();
  const result: VerdictResult = yield call(apiCallForvalidateStatelocation, action.state);
  const duration = Date.now() - start;
  const verdict = verdictOf(result);
  const httpStatus = httpStatusOf(result);
  const ruling = rulingFor(action.locationCheckSrc.src, verdict);
  try {
    if (result.success && verdict && ruling) {
      keepVerdict(verdict, ruling, action.state);
      yield* tellStore(result.body);
    }
    yield* answer(({ locationCheckSrc, onSuccess, fromRestrictedModal = false }) => {
      const { valid, restricted } = rulingFor(locationCheckSrc.src, verdict) ?? NO_RULING;
      onSuccess?.(valid, restricted, httpStatus, duration, fromRestrictedModal);
    });
  } catch (error) {
    reportError(error, 'location');
    yield* answer(({ onError }) => onError?.(error, httpStatus));
  }
}

/** Neither allowed nor barred. */
const leaveOpen = ({ onSuccess }: AskByPosition | AskByState) => onSuccess?.(false, false, undefined, 0, false);

function* fetchInstantAddressData(): Saga {
  const result: Result<typeof getInstantAddressVerificationData> = yield call(getInstantAddressVerificationData);
  const instantAddress = result.success && result.body.addressValidationConfig;
  if (instantAddress) yield put(setInstantAddressVerificationData({ instantAddress }));
}

/** Session and location. */
export function* watchAuthSagas(): Saga {
  yield serveLatest(startSessionAction, fetchSessionData);
  yield serveOnce(logoutUser, startLogoutUser);
  yield* eachSession(function* () {
    yield serveLatest(validateGeolocationAction, validateGeoLocation, leaveOpen);
    yield serveLatest(validateStatelocationAction, validateStateLocation, leaveOpen);
    yield serveLatest(fetchInstantAddressVerificationData, fetchInstantAddressData);
  });
}
