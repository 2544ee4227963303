import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import {
  addLoadingEvent,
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

/** Of the call behind one list: no other call changes it. */
export type ListState = 'loading' | 'failed' | 'shown';

export interface InfluencerState {
  /** One flag for all requests: the last one that starts or ends decides. */
  isLoading: boolean;
  panImageUrl: string;
  bankImageUrl: string;
  lifetimeSummary: Earning;
  matchSummary: Earning;
  personalInfo: PersonalInfo;
  numberOfMatches?: number;
  influencerEarnings: number;
  summaryLink?: string;
  filters: { limit: number; offset: number; sportId: number; settled: boolean; startEpoch: number; endEpoch: number };
  gameSummary: GameSummaryReply;
  summaryState: ListState;
  /** The games to choose from: those of the lifetime lists. */
  typeFilter?: Earning[];
  gameFilter?: Earning[];
  gamewiseDetails: SettlementsReply;
  fantasySummary: Earning[];
  fantasyDetails: SettlementsReply;
  settlementsState: ListState;
  details?: { promoCode?: string };
}

const initialState: InfluencerState = {
  isLoading: false,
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
  summaryState: 'loading',
  typeFilter: [],
  gameFilter: [],
  gamewiseDetails: {},
  fantasySummary: [],
  fantasyDetails: {},
  settlementsState: 'loading',
};

const STARTS = [
  uploadUserDocument,
  fetchPersonalInfo,
  fetchLifetimeSummary,
  fetchGameSettlements,
  fetchGameSummary,
  downloadSummary,
  fetchReferralDetails,
  addLoadingEvent,
].map(({ type }) => type);
const ENDS = [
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

/** The affiliate programme. */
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
    .addCase(personalInfoFetched, (state, { payload }) => {
      state.personalInfo = payload;
    })
    .addCase(lifetimeSummaryFetched, (state, { payload }) => {
      state.lifetimeSummary = payload;
    })
    .addCase(fetchGameSettlements, (state, { gameType, concat }) => {
      state.settlementsState = 'loading';
      state.numberOfMatches = 0;
      if (gameType !== FANTASY_GAME_TYPE) state.gamewiseDetails = {};
      // Those of another choice would stand under the new one.
      else if (!concat) state.fantasySummary = [];
    })
    .addCase(gameSettlementsFailed, (state) => {
      state.settlementsState = 'failed';
    })
    .addCase(gameSettlementsFetched, (state, { payload, gameType, filter, concat }) => {
      state.settlementsState = 'shown';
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
    .addCase(fetchGameSummary, (state) => {
      state.summaryState = 'loading';
    })
    .addCase(gameSummaryFailed, (state) => {
      state.summaryState = 'failed';
      state.gameSummary = {};
    })
    .addCase(gameSummaryFetched, (state, { payload }) => {
      state.summaryState = 'shown';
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
      ({ type }) => STARTS.includes(type),
      (state) => {
        state.isLoading = true;
      },
    )
    .addMatcher(
      ({ type }) => ENDS.includes(type),
      (state) => {
        state.isLoading = false;
      },
    ),
);
