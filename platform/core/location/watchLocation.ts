import { call, put } from 'redux-saga/effects';
import { reportError } from '../analytics/SentryProvider';
import type { ApiResult, ServerEnvelope } from '../http/ApiResult';
import {
  type LocationVerdict,
  setAllowedFlows,
  setGeoLocationInvalid,
  setGeoLocationValid,
  setUserAddress,
  setUserLocation,
  validateGeolocationAction,
  validateStatelocationAction,
} from '../session/authActions';
import { AsyncStorageProvider } from '../storage';
import { type Answer, type Saga, serveLatest } from '../store/serve';
import { apiCallForvalidateGeolocation, apiCallForvalidateStatelocation } from './locationCalls';
import { LOCATION_BLOCK_TYPE, type Ruling, rulingFor } from './locationVerdict';

type VerdictResult = ApiResult<ServerEnvelope<LocationVerdict>>;

interface Reply {
  /** Absent when the server did not answer, or not with a verdict. */
  verdict?: LocationVerdict;
  httpStatus?: number;
  durationMs: number;
}

function* ask(request: () => Promise<VerdictResult>): Saga<Reply> {
  const startedAt = Date.now();
  const result: VerdictResult = yield call(request);
  const durationMs = Date.now() - startedAt;
  return result.success ? { verdict: result.body.data, httpStatus: result.status, durationMs } : { durationMs };
}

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

function* tellStore(verdict: LocationVerdict): Saga {
  const { address, allowedFlows } = verdict;
  yield put(setUserAddress({ ...address, verified: Boolean(address?.state) }));
  yield put(setUserLocation({ data: verdict }));
  yield put(setAllowedFlows(allowedFlows, address?.allowedFlows));
}

const COULD_NOT_FETCH = { code: 3, message: 'Could not fetch location' };
const NO_RULING: Ruling = { valid: false, restricted: false };

type AskByPosition = ReturnType<typeof validateGeolocationAction>;
function* validateGeoLocation(action: AskByPosition, answer: Answer<AskByPosition>): Saga {
  const { verdict, httpStatus, durationMs } = yield* ask(() => apiCallForvalidateGeolocation(action));
  const tell = ({ locationCheckSrc, onSuccess }: AskByPosition) => {
    const { valid, restricted } = rulingFor(locationCheckSrc, verdict) ?? NO_RULING;
    onSuccess?.(valid, restricted, httpStatus, durationMs, false, verdict?.country);
  };
  const ruling = rulingFor(action.locationCheckSrc, verdict);
  try {
    // A question without a source only renews what the address allows: no flow waits for it.
    if (verdict && ruling && action.locationCheckSrc) {
      keepVerdict(verdict, ruling, verdict.state);
      yield put(ruling.valid ? setGeoLocationValid() : setGeoLocationInvalid());
    }
    yield* answer(tell);
    if (verdict && ruling) yield* tellStore(verdict);
  } catch (error) {
    reportError(error, 'location');
    yield* answer(({ onError }) => onError?.(COULD_NOT_FETCH, httpStatus));
  }
}

type AskByState = ReturnType<typeof validateStatelocationAction>;
function* validateStateLocation(action: AskByState, answer: Answer<AskByState>): Saga {
  const { verdict, httpStatus, durationMs } = yield* ask(() => apiCallForvalidateStatelocation(action.state));
  const ruling = rulingFor(action.locationCheckSrc.src, verdict);
  try {
    if (verdict && ruling) {
      keepVerdict(verdict, ruling, action.state);
      yield* tellStore(verdict);
    }
    yield* answer(({ locationCheckSrc, onSuccess, fromRestrictedModal = false }) => {
      const { valid, restricted } = rulingFor(locationCheckSrc.src, verdict) ?? NO_RULING;
      onSuccess?.(valid, restricted, httpStatus, durationMs, fromRestrictedModal);
    });
  } catch (error) {
    reportError(error, 'location');
    yield* answer(({ onError }) => onError?.(error, httpStatus));
  }
}

/** Neither allowed nor barred. */
const leaveOpen = ({ onSuccess }: AskByPosition | AskByState) => onSuccess?.(false, false, undefined, 0, false);

/** Asks the server whether the user may play for money at a place. */
export function* watchLocation(): Saga {
  yield serveLatest(validateGeolocationAction, validateGeoLocation, leaveOpen);
  yield serveLatest(validateStatelocationAction, validateStateLocation, leaveOpen);
}
