import type { Action } from '@reduxjs/toolkit';
import { call, put, select } from 'redux-saga/effects';
import { InternetStatus } from '../events/InternetStatus';
import {
  type ApiResult,
  acceptedBody,
  getErrorCode,
  getErrorMessage,
  isAccepted,
  payloadOf,
  type ServerEnvelope,
} from '../http/ApiCall';
import type { PlatformState } from '../registry/TorvexPlatform';
import { setUserInternetConnectivityStatus } from '../session/authActions';
import {
  forEachSession,
  handleEvery,
  handleLatest,
  type NotifyCallers,
  type Result,
  type Saga,
} from '../store/sagaHelpers';
import {
  addGoogleMail,
  fetchCashProfileDataAction,
  fetchCurrentBalanceAction,
  fetchHamburgerProfileDataAction,
  fetchInfluencerStatus,
  fetchProfileDataAction,
  type ResultCallback,
  updateProfileDataAction,
} from './profileActions';
import {
  addGoogleMail as addGoogleMailCall,
  fetchCurrentBalanceV2,
  getHamburgerProfileData,
  getInfluencerStatus,
  getProfileData,
  getWalletBalance,
  updateProfile,
} from './profileCalls';
import {
  cashProfileFetched,
  currentBalanceFetched,
  googleMailAdded,
  googleMailRefused,
  hamburgerProfileFailed,
  hamburgerProfileFetched,
  influencerStatusFailed,
  influencerStatusFetched,
  moneyFailed,
  parseCashProfile,
  parseCurrentBalance,
  parseProfileBalances,
  profileFetched,
  profileUpdated,
  withoutBalances,
} from './profileResults';

// Several calls return the balances, and an older one may be answered after a newer one, with outdated amounts. So the
// requests are numbered, and only balances of a newer request than the shown ones are put in the store.

interface CallbackAction extends Action<string> {
  callback?: ResultCallback;
}

/** Reports a request as failed that was cancelled by a logout, or whose response is unusable. */
const reportFailed = ({ callback }: CallbackAction) =>
  callback?.({ success: false, error: 'given up', errorMessage: getErrorMessage(), errorCode: getErrorCode() });

let lastRequestNumber = 0;
let shownRequestNumber = 0;

/** Returns a saga that makes a call and puts its data in the store, with the action `fetched`. */
const fetchInto = <Data>(
  request: () => Promise<ApiResult<ServerEnvelope<Data>>>,
  fetched: (data: Data, requestNumber: number) => Action<string>,
  failed?: () => Action<string>,
) =>
  function* (_action: CallbackAction, notifyCallers: NotifyCallers<CallbackAction>): Saga {
    lastRequestNumber += 1;
    const requestNumber = lastRequestNumber;
    const result: ApiResult<ServerEnvelope<Data>> = yield call(request);
    const data = payloadOf(result);
    if (data) yield put(fetched(data, requestNumber));
    else if (failed) yield put(failed());
    yield* notifyCallers(({ callback }) => callback?.(result));
  };

/** Does the same for balances. `parseMoney` returns undefined for unusable amounts, which count as a failure. */
const fetchMoneyInto = <Data>(
  request: () => Promise<ApiResult<ServerEnvelope<Data>>>,
  parseMoney: (data: Data, isAccepted: boolean) => Data | undefined,
  fetched: (data: Data) => Action<string>,
) =>
  function* (_action: CallbackAction, notifyCallers: NotifyCallers<CallbackAction>): Saga {
    lastRequestNumber += 1;
    const requestNumber = lastRequestNumber;
    const result: ApiResult<ServerEnvelope<Data>> = yield call(request);
    const data = payloadOf(result);
    const money = data && parseMoney(data, isAccepted(result));
    // Newer balances are already shown, but their response may have had fewer fields, so fetch all balances again. If
    // this request was for all balances too, the new one replaces it, and its callers get the new result.
    if (money && requestNumber < shownRequestNumber) yield put(fetchCashProfileDataAction());
    else {
      if (money) shownRequestNumber = requestNumber;
      yield put(money ? fetched(money) : moneyFailed());
    }
    yield* notifyCallers(money || !result.success ? ({ callback }) => callback?.(result) : reportFailed);
  };

/** Reloads the balances after a lost connection: a match or a payment may have changed them meanwhile. */
function* refreshMoneyOnReconnect({ payload }: ReturnType<typeof setUserInternetConnectivityStatus>): Saga {
  if (payload !== InternetStatus.RESTORED) return;
  const isSignedIn: boolean = yield select(({ authStore }: PlatformState) => Boolean(authStore.sessionId));
  if (isSignedIn) yield put(fetchCashProfileDataAction());
}

type UpdateProfile = ReturnType<typeof updateProfileDataAction>;
function* update(action: UpdateProfile, notifyCallers: NotifyCallers<UpdateProfile>): Saga {
  const result: Result<typeof updateProfile> = yield call(updateProfile, action.requestData);
  const body = acceptedBody(result);
  if (body) yield put(profileUpdated(body));
  yield* notifyCallers(({ callback }) => callback?.(result));
}

type AddMail = ReturnType<typeof addGoogleMail>;
function* addMail(action: AddMail, notifyCallers: NotifyCallers<AddMail>): Saga {
  const result: Result<typeof addGoogleMailCall> = yield call(addGoogleMailCall, action);
  const body = acceptedBody(result);
  if (body) yield put(googleMailAdded(body));
  // A refusal with status 200 changes nothing in the store: the caller shows it.
  else if (!result.success) yield put(googleMailRefused());
  yield* notifyCallers(({ callback }) => callback?.(result));
}

function* loadInfluencerStatus(): Saga {
  const result: Result<typeof getInfluencerStatus> = yield call(getInfluencerStatus);
  const body = acceptedBody(result);
  yield put(body ? influencerStatusFetched(body.data) : influencerStatusFailed());
}

export const watchFetchCashProfileData = () =>
  forEachSession(function* () {
    // Despite its name, `fetchCurrentBalanceV2` returns all balances. `getWalletBalance` returns only some.
    yield handleLatest(
      fetchCashProfileDataAction,
      fetchMoneyInto(fetchCurrentBalanceV2, parseCashProfile, cashProfileFetched),
      reportFailed,
    );
    yield handleEvery(setUserInternetConnectivityStatus, refreshMoneyOnReconnect);
    yield handleLatest(
      fetchProfileDataAction,
      fetchInto(getProfileData, (profile, requestNumber) => {
        if (requestNumber < shownRequestNumber) return profileFetched(withoutBalances(profile));
        if (parseProfileBalances(profile)) shownRequestNumber = requestNumber;
        return profileFetched(profile);
      }),
      reportFailed,
    );
    yield handleLatest(
      fetchCurrentBalanceAction,
      fetchMoneyInto(getWalletBalance, parseCurrentBalance, currentBalanceFetched),
      reportFailed,
    );
    yield handleLatest(
      fetchHamburgerProfileDataAction,
      fetchInto(getHamburgerProfileData, hamburgerProfileFetched, hamburgerProfileFailed),
    );
    yield handleLatest(updateProfileDataAction, update, reportFailed);
    yield handleLatest(addGoogleMail, addMail, reportFailed);
    yield handleLatest(fetchInfluencerStatus, loadInfluencerStatus);
  });
