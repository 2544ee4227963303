import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';

// The requests of the affiliate programme, which `watchInfluencerForm.ts` sends to the server.

/** Fantasy sports, the only game with a settlement for each match. */
export const FANTASY_GAME_TYPE = 0;
/** The period "Lifetime" in `SETTLEMENT_FILTERS`. */
export const LIFETIME_FILTER_ID = 0;
/** The `limit` in the store's `filters`, which nothing reads: screens load pages of another size. */
export const LIST_RANGE = 5;

/** A PAN card, or a cheque or bank statement. */
export type DocumentType = 'pan' | 'bank';

export interface PickedFile {
  name: string;
  type: string;
  uri: string;
}

/** Selects the settlements of one game. Times are in milliseconds; 0 means no limit. */
export interface SettlementQuery {
  offset: number;
  limit?: number;
  /** For fantasy matches: true for those that are over, false for those to come. */
  settled: boolean;
  sportId?: number;
  startEpoch?: number;
  endEpoch?: number;
  gameType: number;
}

type Id = string | number;
/** Selects what a report covers. The lists contain what the affiliate has ticked in the download dialog. */
export interface SummaryDownloadQuery {
  settled: boolean;
  startEpoch: number;
  endEpoch: number;
  gameType: Id | Id[];
  sportId?: Id[];
  gameVariant?: Id[];
}

export const uploadUserDocument = createAction(
  'TORVEX_UPLOAD_USER_DOCUMENT',
  (image: PickedFile, docType: DocumentType) => ({ payload: { image, docType } }),
);

/** Removes uploaded documents from the store, so that they don't end up in another application. */
export const clearDocuments = createAction('FORGET_DOCUMENTS_INFLUENCER');

/** `callBack` is called with whether the server accepted the application. */
export const submitApplication = actionWith(
  'TORVEX_SUBMIT_APPLICATION',
  (applicationFields: object, callBack: (isAccepted: boolean) => void) => ({ applicationFields, callBack }),
);

export const fetchPersonalInfo = createAction('TORVEX_FETCH_PERSONAL_INFO');
export const fetchLifetimeSummary = createAction('TORVEX_FETCH_LIFETIME_SUMMARY');

/** `filter` is the period's id. With `concat`, the new entries are appended. `callBack` is called after a success. */
export const fetchGameSettlements = actionWith(
  'TORVEX_GAME_SETTLEMENTS',
  (query: SettlementQuery & { filter: number; concat?: boolean; callBack?: () => void }) => query,
);

export const fetchGameSummary = actionWith('TORVEX_GAME_SUMMARY', (filter: number) => ({ filter }));
export const downloadSummary = actionWith('TORVEX_DOWNLOAD_SUMMARY', (query: SummaryDownloadQuery) => query);
export const downloadMatchReport = actionWith('TORVEX_DOWNLOAD_MATCH_REPORT', (matchId: string | number) => ({
  matchId,
}));
/** Fetches the affiliate's code for followers. */
export const fetchReferralDetails = createAction('TORVEX_FETCH_REFERRAL_DETAILS');

/** Currently unused. Would set and clear `isLoading` for other calls. */
export const addLoadingEvent = createAction('ADD_LOADING_EVENT_INFLUENCER');
export const removeLoadingEvent = createAction('REMOVE_LOADING_EVENT_INFLUENCER');
