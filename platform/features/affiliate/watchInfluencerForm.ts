import type { Action } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { type ApiResult, acceptedBody, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { fetchInfluencerStatus } from '@/platform/core/profile/profileActions';
import { forEachSession, handleLatest, type NotifyCallers, type Saga } from '@/platform/core/store/sagaHelpers';
import { COLORS } from '@/platform/core/theme/COLORS';
import { showMessageHandler, showToastMessage, snackbarMessageLength } from '@/platform/core/utils/userMessages';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import {
  downloadMatchReport,
  downloadSummary,
  fetchGameSettlements,
  fetchGameSummary,
  fetchLifetimeSummary,
  fetchPersonalInfo,
  fetchReferralDetails,
  submitApplication,
  uploadUserDocument as uploadUserDocumentAction,
} from './influencerActions';
import {
  downloadInfluencerSummaryApi,
  downloadMatchReportApi,
  getInfluencerGameSummary,
  getInfluencerGamewiseSettlements,
  getInfluencerLifetimeSummary,
  getInfluencerPersonalInformation,
  getReferralDetails,
  submitInfluencerApplication,
  uploadUserDocument,
} from './influencerCalls';
import {
  gameSettlementsFailed,
  gameSettlementsFetched,
  gameSummaryFailed,
  gameSummaryFetched,
  lifetimeSummaryFailed,
  lifetimeSummaryFetched,
  personalInfoFailed,
  personalInfoFetched,
  referralDetailsFailed,
  referralDetailsFetched,
  summaryDownloaded,
  summaryDownloadFailed,
  userDocumentRefused,
  userDocumentUploaded,
} from './influencerResults';
import { openReport } from './openReport';
import { EARNING, gameSummaryIn, PERSONAL_INFO, SETTLEMENTS } from './records';

// The sagas of the affiliate programme. Each makes the server call for one action of `influencerActions.ts`. A result can
// be for several callers: see `handleLatest` in `sagaHelpers.ts`.

const NOTHING_TO_DOWNLOAD = 'No settlements could be fetched, try changing the filter.';
const TOAST_AT_BOTTOM = true;
const LONG_TOAST = true;

/** Shows the error message of a failed call, or a general one. */
function showErrorMessage(result?: ApiResult) {
  showMessageHandler({
    title: result?.success === false ? result.errorMessage : undefined,
    bgColor: COLORS.contestRed,
    duration: snackbarMessageLength.LENGTH_LONG,
    // The button only closes the message.
    action: { title: languagesJson.getValue('common', 'dismiss'), color: COLORS.yellow, onPress: () => {} },
  });
}

type Request<Data> = () => Promise<ApiResult<ServerEnvelope<Data>>>;

/** Continues with `onSuccess` if the server accepted the request, even if the response contains no data. */
function* callApi<Data>(
  request: Request<Data>,
  onSuccess: (data: Data) => Saga,
  onFailure: (result: ApiResult) => Saga,
): Saga {
  const result: ApiResult<ServerEnvelope<Data>> = yield call(request);
  const body = acceptedBody(result);
  if (body) yield* onSuccess((body.data ?? {}) as Data);
  else yield* onFailure(result);
}

/** For what the user has asked for, such as a download: shows an error message, then dispatches `failure`. */
const callWithErrorMessage = <Data>(
  request: Request<Data>,
  onSuccess: (data: Data) => Saga,
  failure?: Action<string>,
) =>
  callApi(request, onSuccess, function* (result) {
    showErrorMessage(result);
    if (failure) yield put(failure);
  });

/**
 * For the data of a screen: only dispatches `failure`. The screen has a "Retry", which an error message would cover.
 */
const callSilently = <Data>(request: Request<Data>, onSuccess: (data: Data) => Saga, failure: Action<string>) =>
  callApi(request, onSuccess, () => dispatchAction(failure));

function* dispatchAction(action: Action<string>): Saga {
  yield put(action);
}

function* uploadDocument({ payload: { image, docType } }: ReturnType<typeof uploadUserDocumentAction>): Saga {
  yield* callWithErrorMessage(
    () => uploadUserDocument(image, docType),
    function* ({ fileUrl }) {
      if (!fileUrl) showErrorMessage();
      yield put(fileUrl ? userDocumentUploaded(docType, fileUrl) : userDocumentRefused(docType));
    },
    userDocumentRefused(docType),
  );
}

type ApplyAction = ReturnType<typeof submitApplication>;
function* apply({ applicationFields }: ApplyAction, notifyCallers: NotifyCallers<ApplyAction>): Saga {
  yield* callWithErrorMessage(
    () => submitInfluencerApplication(applicationFields),
    () => notifyCallers(({ callBack }) => callBack(true)),
  );
  // Also after an error: the server may have received the application although the response got lost.
  yield put(fetchInfluencerStatus());
}

function* loadPersonalInfo(): Saga {
  yield* callSilently(
    getInfluencerPersonalInformation,
    (reply) => dispatchAction(personalInfoFetched(validFields(PERSONAL_INFO, reply.data) ?? {})),
    personalInfoFailed(),
  );
}

function* loadLifetimeSummary(): Saga {
  yield* callSilently(
    getInfluencerLifetimeSummary,
    // Without `netEarnings`, `LifetimeSettlement` would take the summary as not loaded.
    (data) => dispatchAction(lifetimeSummaryFetched({ netEarnings: 0, ...validFields(EARNING, data) })),
    lifetimeSummaryFailed(),
  );
}

type SettlementsAction = ReturnType<typeof fetchGameSettlements>;
function* fetchSettlements(action: SettlementsAction, notifyCallers: NotifyCallers<SettlementsAction>): Saga {
  yield* callSilently(
    () => getInfluencerGamewiseSettlements(action),
    function* (data) {
      yield put(gameSettlementsFetched(validFields(SETTLEMENTS, data) ?? {}, action));
      yield* notifyCallers(({ callBack }) => callBack?.());
    },
    gameSettlementsFailed(),
  );
}

function* fetchSummary({ filter }: ReturnType<typeof fetchGameSummary>): Saga {
  yield* callSilently(
    () => getInfluencerGameSummary(filter),
    (reply) => dispatchAction(gameSummaryFetched(gameSummaryIn(reply.data), filter)),
    gameSummaryFailed(),
  );
}

function* downloadEarnings(action: ReturnType<typeof downloadSummary>): Saga {
  yield* callWithErrorMessage(
    () => downloadInfluencerSummaryApi(action),
    function* (data) {
      if (data.downloadUrl) yield call(openReport, data.downloadUrl);
      else showToastMessage(NOTHING_TO_DOWNLOAD, TOAST_AT_BOTTOM, LONG_TOAST);
      yield put(summaryDownloaded(data));
    },
    summaryDownloadFailed(),
  );
}

function* downloadReport({ matchId }: ReturnType<typeof downloadMatchReport>): Saga {
  yield* callWithErrorMessage(
    () => downloadMatchReportApi(matchId),
    function* ({ downloadUrl }) {
      if (downloadUrl) yield call(openReport, downloadUrl);
    },
  );
}

function* fetchReferrals(): Saga {
  const result: Awaited<ReturnType<typeof getReferralDetails>> = yield call(getReferralDetails);
  const body = acceptedBody(result);
  yield put(body ? referralDetailsFetched(body) : referralDetailsFailed());
}

/** Starts the sagas above, again after each logout. A newer request of the same kind cancels the one before. */
export const watchInfluencerForm = () =>
  forEachSession(function* () {
    yield handleLatest(uploadUserDocumentAction, uploadDocument);
    // The last argument is called if the application was not accepted.
    yield handleLatest(submitApplication, apply, ({ callBack }) => callBack(false));
    yield handleLatest(fetchLifetimeSummary, loadLifetimeSummary);
    yield handleLatest(fetchGameSettlements, fetchSettlements);
    yield handleLatest(fetchPersonalInfo, loadPersonalInfo);
    yield handleLatest(fetchGameSummary, fetchSummary);
    yield handleLatest(downloadSummary, downloadEarnings);
    yield handleLatest(downloadMatchReport, downloadReport);
    yield handleLatest(fetchReferralDetails, fetchReferrals);
  });
