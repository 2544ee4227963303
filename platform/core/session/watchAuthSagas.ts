import { call, put } from 'redux-saga/effects';
import { clearCookies } from '@/device/cookies';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { reportError } from '../analytics/SentryProvider';
import { SESSION_STATUS } from '../constants';
import { getErrorCode, STATUS_CODE } from '../http/ApiCall';
import { watchLocation } from '../location/watchLocation';
import { AsyncStorageProvider } from '../storage';
import {
  attempt,
  forEachSession,
  handleLatest,
  handleLeading,
  type NotifyCallers,
  type Result,
  type Saga,
} from '../store/sagaHelpers';
import { isPaidPlaystoreFlavour } from '../utils/editions';
import { showToastMessage } from '../utils/userMessages';
import { clearUserState } from './atLogout';
import {
  fetchInstantAddressVerificationData,
  logoutUser,
  logoutUserSucceed,
  setInstantAddressVerificationData,
  startSession as startSessionAction,
  startSessionSucceed,
} from './authActions';
import { endSessionOrDefer } from './pendingLogout';
import {
  getInstantAddressVerificationData,
  isSessionActive,
  isSessionEnded,
  isSessionUnreadable,
  startSession,
} from './sessionCalls';

/** How often in a row the server may fail to read the session. The next failure ends it. */
const MAX_UNREADABLE = 3;

let unreadableCount = 0;

function* restoreSession(): Saga<SESSION_STATUS> {
  const userId: string | null = yield call(AsyncStorageProvider.getUserId);
  if (!userId) return SESSION_STATUS.userLoggedOut;
  const result: Result<typeof startSession> = yield call(startSession);
  // The user has changed while waiting: a sign-out stays in effect, and a new user's session is requested.
  if ((yield call(AsyncStorageProvider.getUserId)) !== userId) return yield* restoreSession();
  unreadableCount = isSessionUnreadable(result) ? unreadableCount + 1 : 0;
  if (isSessionEnded(result) || unreadableCount > MAX_UNREADABLE) {
    unreadableCount = 0;
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
    // Forget the user only if the body says 401. A mere HTTP status may come from a proxy: the next launch asks again.
    if (getErrorCode(result.body) === STATUS_CODE.UNAUTHORIZED) yield* startLogoutUser(logoutUser(true));
    return SESSION_STATUS.sessionExpired;
  }
  if (!isSessionActive(result) || !result.body.data?.loggedInUserId) return SESSION_STATUS.externalError;
  yield put(startSessionSucceed(result.body));
  if (isPaidPlaystoreFlavour()) yield put(fetchInstantAddressVerificationData());
  return SESSION_STATUS.success;
}

type StartSession = ReturnType<typeof startSessionAction>;

/** Always calls back, because the first screen waits for the result. */
function* fetchSessionData(_action: StartSession, notifyCallers: NotifyCallers<StartSession>): Saga {
  let status = SESSION_STATUS.externalError;
  try {
    status = yield* restoreSession();
  } catch (error) {
    reportError(error, 'session');
  }
  yield* notifyCallers(({ payload }) => payload.callback?.(status));
}

/** Signs the user out. Continues after any failed step: at the end the device must have forgotten the user. */
function* startLogoutUser({ payload }: ReturnType<typeof logoutUser>): Saga {
  if (!payload.sessionExpired) yield* attempt('logout', endSessionOrDefer);
  // The server may not have received the logout: the cookie of a session that still exists must not stay on the device.
  yield* attempt('logout', clearCookies);
  yield put(logoutUserSucceed());
  yield call(clearUserState, (error) => reportError(error, 'logout'));
}

function* fetchInstantAddressData(): Saga {
  const result: Result<typeof getInstantAddressVerificationData> = yield call(getInstantAddressVerificationData);
  const instantAddress = result.success && result.body.addressValidationConfig;
  if (instantAddress) yield put(setInstantAddressVerificationData({ instantAddress }));
}

export function* watchAuthSagas(): Saga {
  yield handleLatest(startSessionAction, fetchSessionData);
  yield handleLeading(logoutUser, startLogoutUser);
  yield* forEachSession(function* () {
    yield* watchLocation();
    yield handleLatest(fetchInstantAddressVerificationData, fetchInstantAddressData);
  });
}
