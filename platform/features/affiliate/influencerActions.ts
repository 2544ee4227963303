import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';

/** The only game whose settlements are told match by match. */
export const FANTASY_GAME_TYPE = 0;
/** The filter that covers all time. */
export const LIFETIME_FILTER_ID = 0;
export const LIST_RANGE = 5;

export type DocumentType = 'pan' | 'bank';

export interface PickedFile {
  name: string;
  type: string;
  uri: string;
}

/** Which settlements are asked for; times in milliseconds, 0 for no limit. */
export interface SettlementQuery {
  offset: number;
  limit?: number;
  settled: boolean;
  sportId?: number;
  startEpoch?: number;
  endEpoch?: number;
  gameType: number;
}

type Choice = string | number;
/** Lists are what was ticked. */
export interface SummaryDownloadQuery {
  settled: boolean;
  startEpoch: number;
  endEpoch: number;
  gameType: Choice | Choice[];
  sportId?: Choice[];
  gameVariant?: Choice[];
}

export const uploadUserDocument = createAction(
  'TORVEX_UPLOAD_USER_DOCUMENT',
  (image: PickedFile, docType: DocumentType) => ({ payload: { image, docType } }),
);

/** A new application begins without the papers of an earlier one. */
export const forgetDocuments = createAction('FORGET_DOCUMENTS_INFLUENCER');

/** `callBack` hears whether the server has taken it. */
export const submitApplication = actionWith(
  'TORVEX_SUBMIT_APPLICATION',
  (applicationFields: object, callBack: (isAccepted: boolean) => void) => ({ applicationFields, callBack }),
);

export const fetchPersonalInfo = createAction('TORVEX_FETCH_PERSONAL_INFO');
export const fetchLifetimeSummary = createAction('TORVEX_FETCH_LIFETIME_SUMMARY');

/** With `concat` the new entries follow those already there. */
export const fetchGameSettlements = actionWith(
  'TORVEX_GAME_SETTLEMENTS',
  (query: SettlementQuery & { filter: number; concat?: boolean; callBack?: () => void }) => query,
);

export const fetchGameSummary = actionWith('TORVEX_GAME_SUMMARY', (filter: number) => ({ filter }));
export const downloadSummary = actionWith('TORVEX_DOWNLOAD_SUMMARY', (query: SummaryDownloadQuery) => query);
export const downloadMatchReport = actionWith('TORVEX_DOWNLOAD_MATCH_REPORT', (matchId: string | number) => ({
  matchId,
}));
export const fetchReferralDetails = createAction('TORVEX_FETCH_REFERRAL_DETAILS');

/** For screens that have more to wait for than these calls. */
export const addLoadingEvent = createAction('ADD_LOADING_EVENT_INFLUENCER');
export const removeLoadingEvent = createAction('REMOVE_LOADING_EVENT_INFLUENCER');
