import type { Action } from '@reduxjs/toolkit';
import { call, put } from 'redux-saga/effects';
import { openLink } from '@/device/links';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { ApiResult, ServerEnvelope } from '../http/ApiResult';
import { fetchInfluencerStatus } from '../profile/profileActions';
import { type Answer, eachSession, type Saga, serveLatest } from '../store/serve';
import { COLORS } from '../theme/COLORS';
import { showMessageHandler, showToastMessage, snackbarMessageLength } from '../utils/userMessages';
import {
  DOWNLOAD_MATCH_REPORT,
  DOWNLOAD_SUMMARY,
  DOWNLOAD_SUMMARY_FAILURE,
  type downloadMatchReport,
  type downloadSummary,
  FETCH_GAME_SETTLEMENTS,
  FETCH_GAME_SETTLEMENTS_FAILURE,
  FETCH_GAME_SUMMARY,
  FETCH_GAME_SUMMARY_FAILURE,
  FETCH_LIFETIME_SUMMARY,
  FETCH_LIFETIME_SUMMARY_FAILURE,
  FETCH_PERSONAL_INFO,
  FETCH_PERSONAL_INFO_FAILURE,
  FETCH_REFERRAL_DETAILS,
  FETCH_REFERRAL_DETAILS_FAILURE,
  type fetchGameSettlements,
  type fetchGameSummary,
  SUBMIT_APPLICATION,
  type submitApplication,
  UPLOAD_USER_DOCUMENT,
  type uploadUserDocument as uploadUserDocumentAction,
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
  gameSettlementsFetched,
  gameSummaryFetched,
  lifetimeSummaryFetched,
  personalInfoFetched,
  referralDetailsFetched,
  summaryDownloaded,
  userDocumentRefused,
  userDocumentUploaded,
} from './influencerResults';

const NOTHING_TO_DOWNLOAD = 'No settlements could be fetched, try changing the filter.';

/** The failure's own text, or a general one for a reply that refuses. */
function showErrorMessage(result: ApiResult) {
  showMessageHandler({
    title: result.success ? undefined : result.errorMessage,
    bgColor: COLORS.contestRed,
    duration: snackbarMessageLength.LENGTH_LONG,
    // Pressing it closes the message; there is nothing else to do.
    action: { title: languagesJson.getValue('common', 'dismiss'), color: COLORS.yellow, onPress: () => {} },
  });
}

/** Hands a reply that is all right on to `done`; any other is shown to the user and ends with the failure action. */
function* ask<Data>(
  request: () => Promise<ApiResult<ServerEnvelope<Data>>>,
  done: (data: Data) => Saga,
  failure?: Action<string>,
): Saga {
  const result: ApiResult<ServerEnvelope<Data>> = yield call(request);
  if (result.success && result.body.status?.success) {
    yield* done(result.body.data as Data);
    return;
  }
  showErrorMessage(result);
  if (failure) yield put(failure);
}

function* bring(action: Action<string>): Saga {
  yield put(action);
}

function* uploadDocument({ payload: { image, docType } }: ReturnType<typeof uploadUserDocumentAction>): Saga {
  yield* ask(
    () => uploadUserDocument(image, docType),
    ({ fileUrl }) => bring(userDocumentUploaded(docType, fileUrl)),
    userDocumentRefused(docType),
  );
}

function* apply({ applicationFields }: ReturnType<typeof submitApplication>): Saga {
  yield* ask(
    () => submitInfluencerApplication(applicationFields),
    () => bring(fetchInfluencerStatus()),
  );
}

function* fetchPersonalInfo(): Saga {
  yield* ask(getInfluencerPersonalInformation, (data) => bring(personalInfoFetched(data)), {
    type: FETCH_PERSONAL_INFO_FAILURE,
  });
}

function* fetchLifetimeSummary(): Saga {
  yield* ask(getInfluencerLifetimeSummary, (data) => bring(lifetimeSummaryFetched(data)), {
    type: FETCH_LIFETIME_SUMMARY_FAILURE,
  });
}

type AskSettlements = ReturnType<typeof fetchGameSettlements>;
function* fetchSettlements(action: AskSettlements, answer: Answer<AskSettlements>): Saga {
  yield* ask(
    () => getInfluencerGamewiseSettlements(action),
    function* (data) {
      yield put(gameSettlementsFetched(data, action));
      yield* answer(({ callBack }) => callBack?.());
    },
    { type: FETCH_GAME_SETTLEMENTS_FAILURE },
  );
}

function* fetchSummary({ filter }: ReturnType<typeof fetchGameSummary>): Saga {
  yield* ask(
    () => getInfluencerGameSummary(filter),
    (data) => bring(gameSummaryFetched(data, filter)),
    { type: FETCH_GAME_SUMMARY_FAILURE },
  );
}

function* download(action: ReturnType<typeof downloadSummary>): Saga {
  yield* ask(
    () => downloadInfluencerSummaryApi(action),
    function* (data) {
      if (data.downloadUrl) yield call(openLink, data.downloadUrl);
      else showToastMessage(NOTHING_TO_DOWNLOAD, true, true);
      yield put(summaryDownloaded(data));
    },
    { type: DOWNLOAD_SUMMARY_FAILURE },
  );
}

function* downloadReport({ matchId }: ReturnType<typeof downloadMatchReport>): Saga {
  yield* ask(
    () => downloadMatchReportApi(matchId),
    function* ({ downloadUrl }) {
      if (downloadUrl) yield call(openLink, downloadUrl);
    },
  );
}

function* fetchReferrals(): Saga {
  const result: Awaited<ReturnType<typeof getReferralDetails>> = yield call(getReferralDetails);
  const isTold = result.success && result.body.status?.success;
  yield put(isTold ? referralDetailsFetched(result.body) : { type: FETCH_REFERRAL_DETAILS_FAILURE });
}

/** The affiliate programme. */
export const watchInfluencerForm = () =>
  eachSession(function* () {
    yield serveLatest(UPLOAD_USER_DOCUMENT, uploadDocument);
    yield serveLatest(SUBMIT_APPLICATION, apply);
    yield serveLatest(FETCH_LIFETIME_SUMMARY, fetchLifetimeSummary);
    yield serveLatest(FETCH_GAME_SETTLEMENTS, fetchSettlements);
    yield serveLatest(FETCH_PERSONAL_INFO, fetchPersonalInfo);
    yield serveLatest(FETCH_GAME_SUMMARY, fetchSummary);
    yield serveLatest(DOWNLOAD_SUMMARY, download);
    yield serveLatest(DOWNLOAD_MATCH_REPORT, downloadReport);
    yield serveLatest(FETCH_REFERRAL_DETAILS, fetchReferrals);
  });
