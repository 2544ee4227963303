import { createReducer } from '@reduxjs/toolkit';
import { actionTypes } from '../session/authActions';
import {
  ADD_LOADING_EVENT,
  DOWNLOAD_SUMMARY,
  DOWNLOAD_SUMMARY_FAILURE,
  DOWNLOAD_SUMMARY_SUCCESS,
  FANTASY_GAME_TYPE,
  FETCH_GAME_SETTLEMENTS,
  FETCH_GAME_SETTLEMENTS_FAILURE,
  FETCH_GAME_SETTLEMENTS_SUCCESS,
  FETCH_GAME_SUMMARY,
  FETCH_GAME_SUMMARY_FAILURE,
  FETCH_GAME_SUMMARY_SUCCESS,
  FETCH_LIFETIME_SUMMARY,
  FETCH_LIFETIME_SUMMARY_FAILURE,
  FETCH_LIFETIME_SUMMARY_SUCCESS,
  FETCH_PERSONAL_INFO,
  FETCH_PERSONAL_INFO_FAILURE,
  FETCH_PERSONAL_INFO_SUCCESS,
  FETCH_REFERRAL_DETAILS,
  FETCH_REFERRAL_DETAILS_FAILURE,
  FETCH_REFERRAL_DETAILS_SUCCESS,
  type fetchGameSettlements,
  LIFETIME_FILTER_ID,
  LIST_RANGE,
  REMOVE_LOADING_EVENT,
  UPLOAD_USER_DOCUMENT,
  UPLOAD_USER_DOCUMENT_FAILURE,
  UPLOAD_USER_DOCUMENT_SUCCESS,
  type uploadUserDocument,
} from './influencerActions';
import type {
  Earning,
  GameSummaryReply,
  gameSettlementsFetched,
  gameSummaryFetched,
  lifetimeSummaryFetched,
  PersonalInfo,
  personalInfoFetched,
  referralDetailsFetched,
  SettlementsReply,
  summaryDownloaded,
  userDocumentRefused,
  userDocumentUploaded,
} from './influencerResults';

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
  /** The games to choose from: those of the lifetime lists. */
  typeFilter?: Earning[];
  gameFilter?: Earning[];
  gamewiseDetails: SettlementsReply;
  fantasySummary: Earning[];
  fantasyDetails: SettlementsReply;
  details?: Record<string, unknown>;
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
  typeFilter: [],
  gameFilter: [],
  gamewiseDetails: {},
  fantasySummary: [],
  fantasyDetails: {},
};

const STARTS: string[] = [
  UPLOAD_USER_DOCUMENT,
  FETCH_PERSONAL_INFO,
  FETCH_LIFETIME_SUMMARY,
  FETCH_GAME_SETTLEMENTS,
  FETCH_GAME_SUMMARY,
  DOWNLOAD_SUMMARY,
  FETCH_REFERRAL_DETAILS,
  ADD_LOADING_EVENT,
];
const ENDS: string[] = [
  UPLOAD_USER_DOCUMENT_SUCCESS,
  UPLOAD_USER_DOCUMENT_FAILURE,
  FETCH_PERSONAL_INFO_SUCCESS,
  FETCH_PERSONAL_INFO_FAILURE,
  FETCH_LIFETIME_SUMMARY_SUCCESS,
  FETCH_LIFETIME_SUMMARY_FAILURE,
  FETCH_GAME_SETTLEMENTS_SUCCESS,
  FETCH_GAME_SETTLEMENTS_FAILURE,
  FETCH_GAME_SUMMARY_SUCCESS,
  FETCH_GAME_SUMMARY_FAILURE,
  DOWNLOAD_SUMMARY_SUCCESS,
  DOWNLOAD_SUMMARY_FAILURE,
  FETCH_REFERRAL_DETAILS_SUCCESS,
  FETCH_REFERRAL_DETAILS_FAILURE,
  REMOVE_LOADING_EVENT,
];

/** The affiliate programme. */
export const influencerReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(UPLOAD_USER_DOCUMENT, (state, { payload }: ReturnType<typeof uploadUserDocument>) => {
      state[`${payload.docType}ImageUrl`] = '';
    })
    .addCase(UPLOAD_USER_DOCUMENT_SUCCESS, (state, { payload }: ReturnType<typeof userDocumentUploaded>) => {
      state[`${payload.docType}ImageUrl`] = payload.fileUrl;
    })
    .addCase(UPLOAD_USER_DOCUMENT_FAILURE, (state, { payload }: ReturnType<typeof userDocumentRefused>) => {
      state[`${payload.docType}ImageUrl`] = '';
    })
    .addCase(FETCH_PERSONAL_INFO_SUCCESS, (state, { payload }: ReturnType<typeof personalInfoFetched>) => {
      state.personalInfo = payload;
    })
    .addCase(FETCH_LIFETIME_SUMMARY_SUCCESS, (state, { payload }: ReturnType<typeof lifetimeSummaryFetched>) => {
      state.lifetimeSummary = payload;
    })
    .addCase(FETCH_GAME_SETTLEMENTS, (state, { gameType }: ReturnType<typeof fetchGameSettlements>) => {
      state.numberOfMatches = 0;
      if (gameType !== FANTASY_GAME_TYPE) state.gamewiseDetails = {};
    })
    .addCase(
      FETCH_GAME_SETTLEMENTS_SUCCESS,
      (state, { payload, gameType, filter, concat }: ReturnType<typeof gameSettlementsFetched>) => {
        if (gameType === FANTASY_GAME_TYPE) {
          const { summary = [], numberOfMatches } = payload;
          state.fantasyDetails = payload;
          state.fantasySummary = concat ? [...state.fantasySummary, ...summary] : summary;
          state.numberOfMatches = numberOfMatches;
        } else {
          state.gamewiseDetails = payload;
          if (filter === LIFETIME_FILTER_ID) state.gameFilter = payload.summary;
        }
      },
    )
    .addCase(FETCH_GAME_SUMMARY_SUCCESS, (state, { payload }: ReturnType<typeof gameSummaryFetched>) => {
      state.gameSummary = payload.data;
      if (payload.filter === LIFETIME_FILTER_ID) state.typeFilter = payload.data.gameWiseDetails;
    })
    .addCase(DOWNLOAD_SUMMARY, (state) => {
      state.summaryLink = '';
    })
    .addCase(DOWNLOAD_SUMMARY_SUCCESS, (state, { payload }: ReturnType<typeof summaryDownloaded>) => {
      state.summaryLink = payload.downloadUrl;
    })
    .addCase(FETCH_REFERRAL_DETAILS_SUCCESS, (state, { payload }: ReturnType<typeof referralDetailsFetched>) => {
      state.details = payload.details.data;
    })
    .addCase(actionTypes.LOGOUT_USER_SUCCEEDED, () => initialState)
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
