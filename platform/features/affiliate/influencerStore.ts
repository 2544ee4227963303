import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import {
  addLoadingEvent,
  clearDocuments,
  downloadSummary,
  FANTASY_GAME_TYPE,
  fetchGameSettlements,
  fetchGameSummary,
  fetchLifetimeSummary,
  fetchPersonalInfo,
  fetchReferralDetails,
  LIFETIME_FILTER_ID,
  LIST_RANGE,
  removeLoadingEvent,
  uploadUserDocument,
} from './influencerActions';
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
import type { Earning, GameSummaryReply, PersonalInfo, SettlementsReply } from './records';

export type CallState = 'loading' | 'failed' | 'loaded';

interface InfluencerState {
  /** Set when one of `REQUEST_TYPES` starts, and cleared by any result. Use `calls` to follow a certain request. */
  isLoading: boolean;
  /** The state of each kind of request, by its action type. */
  calls: Record<string, CallState>;
  panImageUrl: string;
  bankImageUrl: string;
  lifetimeSummary: Earning;
  personalInfo: PersonalInfo;
  /** The earnings by game, in the selected period. */
  gameSummary: GameSummaryReply;
  /** The games that the download dialog offers for a report: those of all time, not only of the selected period. */
  typeFilter?: Earning[];
  /** The same for a report about one game: its variants. */
  gameFilter?: Earning[];
  /** The earnings from one game, in total and by variant. */
  gamewiseDetails: SettlementsReply;
  /** The fantasy matches loaded so far, and the latest page of them. */
  fantasySummary: Earning[];
  fantasyDetails: SettlementsReply;
  /** The affiliate's code for followers. */
  details?: { promoCode?: string };
  // No screen reads the fields below.
  matchSummary: Earning;
  numberOfMatches?: number;
  influencerEarnings: number;
  summaryLink?: string;
  filters: { limit: number; offset: number; sportId: number; settled: boolean; startEpoch: number; endEpoch: number };
}

const initialState: InfluencerState = {
  isLoading: false,
  calls: {},
  panImageUrl: '',
  bankImageUrl: '',
  lifetimeSummary: {},
  matchSummary: {},
  personalInfo: {},
  numberOfMatches: 0,
  influencerEarnings: 0,
  summaryLink: '',
  filters: { limit: LIST_RANGE, offset: 0, sportId: 0, settled: true, startEpoch: 0, endEpoch: 0 },
  gameSummary: {},
  typeFilter: [],
  gameFilter: [],
  gamewiseDetails: {},
  fantasySummary: [],
  fantasyDetails: {},
};

const REQUEST_TYPES = [
  uploadUserDocument,
  fetchPersonalInfo,
  fetchLifetimeSummary,
  fetchGameSettlements,
  fetchGameSummary,
  downloadSummary,
  fetchReferralDetails,
  // Currently unused, like `removeLoadingEvent` below.
  addLoadingEvent,
].map(({ type }) => type);
const RESULT_TYPES = [
  userDocumentUploaded,
  userDocumentRefused,
  personalInfoFetched,
  personalInfoFailed,
  lifetimeSummaryFetched,
  lifetimeSummaryFailed,
  gameSettlementsFetched,
  gameSettlementsFailed,
  gameSummaryFetched,
  gameSummaryFailed,
  summaryDownloaded,
  summaryDownloadFailed,
  referralDetailsFetched,
  referralDetailsFailed,
  removeLoadingEvent,
].map(({ type }) => type);

/** The state of the affiliate programme. */
export const influencerReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(uploadUserDocument, (state, { payload }) => {
      state[`${payload.docType}ImageUrl`] = '';
    })
    .addCase(userDocumentUploaded, (state, { payload }) => {
      state[`${payload.docType}ImageUrl`] = payload.fileUrl;
    })
    .addCase(userDocumentRefused, (state, { payload }) => {
      state[`${payload.docType}ImageUrl`] = '';
    })
    .addCase(clearDocuments, (state) => {
      state.panImageUrl = '';
      state.bankImageUrl = '';
    })
    .addCase(personalInfoFetched, (state, { payload }) => {
      state.personalInfo = payload;
    })
    .addCase(lifetimeSummaryFetched, (state, { payload }) => {
      state.lifetimeSummary = payload;
    })
    .addCase(fetchGameSettlements, (state, { gameType, filter, concat }) => {
      state.numberOfMatches = 0;
      // Clear the entries of the previous game or period, so that they don't appear under the new one.
      if (gameType !== FANTASY_GAME_TYPE) {
        state.gamewiseDetails = {};
        if (filter === LIFETIME_FILTER_ID) state.gameFilter = [];
      } else if (!concat) state.fantasySummary = [];
    })
    .addCase(gameSettlementsFetched, (state, { payload, gameType, filter, concat }) => {
      if (gameType === FANTASY_GAME_TYPE) {
        const { summary = [], numberOfMatches } = payload;
        state.fantasyDetails = payload;
        state.fantasySummary = concat ? [...state.fantasySummary, ...summary] : summary;
        state.numberOfMatches = numberOfMatches;
      } else {
        state.gamewiseDetails = payload;
        if (filter === LIFETIME_FILTER_ID) state.gameFilter = payload.summary;
      }
    })
    .addCase(gameSummaryFetched, (state, { payload }) => {
      state.gameSummary = payload.data;
      if (payload.filter === LIFETIME_FILTER_ID) state.typeFilter = payload.data.gameWiseDetails;
    })
    .addCase(downloadSummary, (state) => {
      state.summaryLink = '';
    })
    .addCase(summaryDownloaded, (state, { payload }) => {
      state.summaryLink = payload.downloadUrl;
    })
    .addCase(referralDetailsFetched, (state, { payload }) => {
      state.details = payload.details.data;
    })
    .addCase(logoutUserSucceed, () => initialState)
    .addMatcher(
      ({ type }) => REQUEST_TYPES.includes(type),
      (state, { type }) => {
        state.isLoading = true;
        state.calls[type] = 'loading';
      },
    )
    .addMatcher(
      ({ type }) => RESULT_TYPES.includes(type),
      (state, { type }) => {
        // The type of a result is that of its request with an ending.
        const [requestType = '', ending] = type.split(/_(SUCCESS|FAILURE)$/);
        state.isLoading = false;
        state.calls[requestType] = ending === 'FAILURE' ? 'failed' : 'loaded';
      },
    ),
);
