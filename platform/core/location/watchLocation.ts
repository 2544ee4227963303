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
import { handleLatest, type NotifyCallers, type Saga } from '../store/sagaHelpers';
import { apiCallForvalidateGeolocation, apiCallForvalidateStatelocation } from './locationCalls';
import { LOCATION_BLOCK_TYPE, type Ruling, rulingFor } from './locationVerdict';

/**
 * Handles the two location checks: by coordinates and, currently unused, by a state that the user has chosen. Each asks
 * the server for a verdict, keeps it in the device's storage and in the store, and reports whether the caller's flow may
 * continue. A newer request replaces the one before: `notifyCallers` then passes the result to the callbacks of both.
 */

type VerdictResult = ApiResult<ServerEnvelope<LocationVerdict>>;

interface VerdictReply {
  /** Undefined if the server did not respond with a verdict. */
  verdict?: LocationVerdict;
  httpStatus?: number;
  durationMs: number;
}

function* requestVerdict(request: () => Promise<VerdictResult>): Saga<VerdictReply> {
  const startedAt = Date.now();
  const result: VerdictResult = yield call(request);
  const durationMs = Date.now() - startedAt;
  return result.success ? { verdict: result.body.data, httpStatus: result.status, durationMs } : { durationMs };
}

/**
 * Keeps the verdict on the device, so that the next check may need no request. After a restricted location, the next
 * check always asks again, because the player may have moved.
 */
function saveVerdict(verdict: LocationVerdict, { isRestricted }: Ruling, state?: string) {
  const { blockType, allowedFlows, isStrict } = verdict;
  // Currently, nothing reads this record.
  const status = isStrict ? LOCATION_BLOCK_TYPE.STRICT : LOCATION_BLOCK_TYPE.NONE;
  void AsyncStorageProvider.setStrictLocationBlockStatus({ status, state: verdict.state });
  if (isRestricted) {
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

/** What callers get if handling the verdict fails. Currently, no caller reads it. */
const COULD_NOT_FETCH = { code: 3, message: 'Could not fetch location' };
const NO_RULING: Ruling = { isAllowed: false, isRestricted: false };
/** A check by coordinates never starts in the dialog about a restricted location. */
const FROM_RESTRICTED_MODAL = false;

type PositionRequest = ReturnType<typeof validateGeolocationAction>;
function* validateGeoLocation(action: PositionRequest, notifyCallers: NotifyCallers<PositionRequest>): Saga {
  const { verdict, httpStatus, durationMs } = yield* requestVerdict(() => apiCallForvalidateGeolocation(action));
  const reportRuling = ({ locationCheckSrc, onSuccess }: PositionRequest) => {
    const { isAllowed, isRestricted } = rulingFor(locationCheckSrc, verdict) ?? NO_RULING;
    onSuccess?.(isAllowed, isRestricted, httpStatus, durationMs, FROM_RESTRICTED_MODAL, verdict?.country);
  };
  const ruling = rulingFor(action.locationCheckSrc, verdict);
  try {
    // Without a source, no flow waits for the check: it only refreshes the user's address and its allowed flows.
    if (verdict && ruling && action.locationCheckSrc) {
      saveVerdict(verdict, ruling, verdict.state);
      yield put(ruling.isAllowed ? setGeoLocationValid() : setGeoLocationInvalid());
    }
    yield* notifyCallers(reportRuling);
    if (verdict && ruling) yield* updateStore(verdict);
  } catch (error) {
    reportError(error, 'location');
    yield* notifyCallers(({ onError }) => onError?.(COULD_NOT_FETCH, httpStatus));
  }
}

type StateRequest = ReturnType<typeof validateStatelocationAction>;
function* validateStateLocation(action: StateRequest, notifyCallers: NotifyCallers<StateRequest>): Saga {
  const { verdict, httpStatus, durationMs } = yield* requestVerdict(() =>
    apiCallForvalidateStatelocation(action.state),
  );
  // Unlike a check by coordinates, this action has the flow's id in a record.
  const ruling = rulingFor(action.locationCheckSrc.src, verdict);
  try {
    if (verdict && ruling) {
      saveVerdict(verdict, ruling, action.state);
      yield* updateStore(verdict);
    }
    yield* notifyCallers(({ locationCheckSrc, onSuccess, fromRestrictedModal = false }) => {
      const { isAllowed, isRestricted } = rulingFor(locationCheckSrc.src, verdict) ?? NO_RULING;
      onSuccess?.(isAllowed, isRestricted, httpStatus, durationMs, fromRestrictedModal);
    });
  } catch (error) {
    reportError(error, 'location');
    yield* notifyCallers(({ onError }) => onError?.(error, httpStatus));
  }
}

/** Reports a cancelled check: the location is neither allowed nor restricted. */
const reportUndecided = ({ onSuccess }: PositionRequest | StateRequest) =>
  onSuccess?.(NO_RULING.isAllowed, NO_RULING.isRestricted, undefined, 0, FROM_RESTRICTED_MODAL);

export function* watchLocation(): Saga {
  yield handleLatest(validateGeolocationAction, validateGeoLocation, reportUndecided);
  yield handleLatest(validateStatelocationAction, validateStateLocation, reportUndecided);
}
