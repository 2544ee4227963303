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
import { type Answer, handleLatest, type Saga } from '../store/sagaHelpers';
import { apiCallForvalidateGeolocation, apiCallForvalidateStatelocation } from './locationCalls';
import { LOCATION_BLOCK_TYPE, type Ruling, rulingFor } from './locationVerdict';

type VerdictResult = ApiResult<ServerEnvelope<LocationVerdict>>;

interface Reply {
  /** Undefined if the server did not respond with a verdict. */
  verdict?: LocationVerdict;
  httpStatus?: number;
  durationMs: number;
}

function* requestVerdict(request: () => Promise<VerdictResult>): Saga<Reply> {
  const startedAt = Date.now();
  const result: VerdictResult = yield call(request);
  const durationMs = Date.now() - startedAt;
  return result.success ? { verdict: result.body.data, httpStatus: result.status, durationMs } : { durationMs };
}

/** Stores the verdict for the location gate's next check. A blocked location revokes an earlier permission. */
function storeVerdict(verdict: LocationVerdict, { restricted }: Ruling, state?: string) {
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

function* updateStore(verdict: LocationVerdict): Saga {
  const { address, allowedFlows } = verdict;
  yield put(setUserAddress({ ...address, verified: Boolean(address?.state) }));
  yield put(setUserLocation({ data: verdict }));
  yield put(setAllowedFlows(allowedFlows, address?.allowedFlows));
}

const COULD_NOT_FETCH = { code: 3, message: 'Could not fetch location' };
const NO_RULING: Ruling = { valid: false, restricted: false };

type PositionRequest = ReturnType<typeof validateGeolocationAction>;
function* validateGeoLocation(action: PositionRequest, answer: Answer<PositionRequest>): Saga {
  const { verdict, httpStatus, durationMs } = yield* requestVerdict(() => apiCallForvalidateGeolocation(action));
  const notify = ({ locationCheckSrc, onSuccess }: PositionRequest) => {
    const { valid, restricted } = rulingFor(locationCheckSrc, verdict) ?? NO_RULING;
    onSuccess?.(valid, restricted, httpStatus, durationMs, false, verdict?.country);
  };
  const ruling = rulingFor(action.locationCheckSrc, verdict);
  try {
    // A check without a source only refreshes what the address allows: no flow is waiting for it.
    if (verdict && ruling && action.locationCheckSrc) {
      storeVerdict(verdict, ruling, verdict.state);
      yield put(ruling.valid ? setGeoLocationValid() : setGeoLocationInvalid());
    }
    yield* answer(notify);
    if (verdict && ruling) yield* updateStore(verdict);
  } catch (error) {
    reportError(error, 'location');
    yield* answer(({ onError }) => onError?.(COULD_NOT_FETCH, httpStatus));
  }
}

type StateRequest = ReturnType<typeof validateStatelocationAction>;
function* validateStateLocation(action: StateRequest, answer: Answer<StateRequest>): Saga {
  const { verdict, httpStatus, durationMs } = yield* requestVerdict(() =>
    apiCallForvalidateStatelocation(action.state),
  );
  const ruling = rulingFor(action.locationCheckSrc.src, verdict);
  try {
    if (verdict && ruling) {
      storeVerdict(verdict, ruling, action.state);
      yield* updateStore(verdict);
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

/** Reports the location as neither allowed nor blocked. */
const reportUndecided = ({ onSuccess }: PositionRequest | StateRequest) =>
  onSuccess?.(false, false, undefined, 0, false);

/** Asks the server whether the user may play for money at a location. */
export function* watchLocation(): Saga {
  yield handleLatest(validateGeolocationAction, validateGeoLocation, reportUndecided);
  yield handleLatest(validateStatelocationAction, validateStateLocation, reportUndecided);
}
