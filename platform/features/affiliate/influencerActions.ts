import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';

/** Fantasy is the only game with settlements per match. */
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

/** Selects settlements. Times are in milliseconds; 0 means no limit. */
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
/** Lists hold the ticked choices. */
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

/** A new application starts without the documents of an earlier one. */
export const clearDocuments = createAction('FORGET_DOCUMENTS_INFLUENCER');

/** `callBack` is called with whether the server accepted the application. */
export const submitApplication = actionWith(
  'TORVEX_SUBMIT_APPLICATION',
  (applicationFields: object, callBack: (isAccepted: boolean) => void) => ({ applicationFields, callBack }),
);

export const fetchPersonalInfo = createAction('TORVEX_FETCH_PERSONAL_INFO');
export const fetchLifetimeSummary = createAction('TORVEX_FETCH_LIFETIME_SUMMARY');

/** With `concat`, the new entries are appended to the existing ones. */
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

/** For screens that wait for more than these calls. */
export const addLoadingEvent = createAction('ADD_LOADING_EVENT_INFLUENCER');
export const removeLoadingEvent = createAction('REMOVE_LOADING_EVENT_INFLUENCER');
