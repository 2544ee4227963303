import { call, put } from 'redux-saga/effects';
import { dropCookies } from '@/device/cookies';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { reportError } from '../analytics/SentryProvider';
import { SESSION_STATUS } from '../constants';
import { getErrorCode, STATUS_CODE } from '../http/ApiCall';
import { watchLocation } from '../location/watchLocation';
import { AsyncStorageProvider } from '../storage';
import { type Answer, attempt, eachSession, type Result, type Saga, serveLatest, serveOnce } from '../store/serve';
import { isPaidPlaystoreFlavour } from '../utils/editions';
import { showToastMessage } from '../utils/userMessages';
import { forgetUser } from './atLogout';
import {
  fetchInstantAddressVerificationData,
  logoutUser,
  logoutUserSucceed,
  setInstantAddressVerificationData,
  startSession as startSessionAction,
  startSessionSucceed,
} from './authActions';
import { endSessionOrOwe } from './owedLogout';
import { getInstantAddressVerificationData, goesOn, hasEnded, isDoubtful, startSession } from './sessionCalls';

/** After so many doubtful answers in a row, the next one ends the session. */
const DOUBTS_ALLOWED = 3;

let doubts = 0;

function* restoreSession(): Saga<SESSION_STATUS> {
  const userId: string | null = yield call(AsyncStorageProvider.getUserId);
  if (!userId) return SESSION_STATUS.userLoggedOut;
  const result: Result<typeof startSession> = yield call(startSession);
  // Whoever has signed out while the server was thinking stays signed out; whoever has signed in elsewhere is asked for.
  if ((yield call(AsyncStorageProvider.getUserId)) !== userId) return yield* restoreSession();
  doubts = isDoubtful(result) ? doubts + 1 : 0;
  if (hasEnded(result) || doubts > DOUBTS_ALLOWED) {
    doubts = 0;
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
    // Others than the server can refuse by the HTTP status alone: then the next start asks again.
    if (getErrorCode(result.body) === STATUS_CODE.UNAUTHORIZED) yield* startLogoutUser(logoutUser(true));
    return SESSION_STATUS.sessionExpired;
  }
  if (!goesOn(result) || !result.body.data?.loggedInUserId) return SESSION_STATUS.externalError;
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
  if (!payload.sessionExpired) yield* attempt('logout', endSessionOrOwe);
  // The server may not have heard: a session that still lives there must not stay on the phone.
  yield* attempt('logout', dropCookies);
  yield put(logoutUserSucceed());
  yield call(forgetUser, (error) => reportError(error, 'logout'));
}

function* fetchInstantAddressData(): Saga {
  const result: Result<typeof getInstantAddressVerificationData> = yield call(getInstantAddressVerificationData);
  const instantAddress = result.success && result.body.addressValidationConfig;
  if (instantAddress) yield put(setInstantAddressVerificationData({ instantAddress }));
}

export function* watchAuthSagas(): Saga {
  yield serveLatest(startSessionAction, fetchSessionData);
  yield serveOnce(logoutUser, startLogoutUser);
  yield* eachSession(function* () {
    yield* watchLocation();
    yield serveLatest(fetchInstantAddressVerificationData, fetchInstantAddressData);
  });
}
