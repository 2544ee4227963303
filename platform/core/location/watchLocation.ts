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

// Asks the server whether the user may play for money at a location: at the device's coordinates or, currently unused,
// in a state that the user has chosen.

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

/** Keeps the verdict for the next check. A restriction is not kept, because the player may have moved since. */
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
    // Without a source, no flow waits for the check: it only refreshes the user's address and location in the store.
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
