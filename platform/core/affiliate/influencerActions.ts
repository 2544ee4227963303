export const UPLOAD_USER_DOCUMENT = 'TORVEX_UPLOAD_USER_DOCUMENT';
export const UPLOAD_USER_DOCUMENT_SUCCESS = 'TORVEX_UPLOAD_USER_DOCUMENT_SUCCESS';
export const UPLOAD_USER_DOCUMENT_FAILURE = 'TORVEX_UPLOAD_USER_DOCUMENT_FAILURE';
export const SUBMIT_APPLICATION = 'TORVEX_SUBMIT_APPLICATION';
export const FETCH_PERSONAL_INFO = 'TORVEX_FETCH_PERSONAL_INFO';
export const FETCH_PERSONAL_INFO_SUCCESS = 'TORVEX_FETCH_PERSONAL_INFO_SUCCESS';
export const FETCH_PERSONAL_INFO_FAILURE = 'TORVEX_FETCH_PERSONAL_INFO_FAILURE';
export const FETCH_LIFETIME_SUMMARY = 'TORVEX_FETCH_LIFETIME_SUMMARY';
export const FETCH_LIFETIME_SUMMARY_SUCCESS = 'TORVEX_FETCH_LIFETIME_SUMMARY_SUCCESS';
export const FETCH_LIFETIME_SUMMARY_FAILURE = 'TORVEX_FETCH_LIFETIME_SUMMARY_FAILURE';
export const FETCH_GAME_SETTLEMENTS = 'TORVEX_GAME_SETTLEMENTS';
export const FETCH_GAME_SETTLEMENTS_SUCCESS = 'TORVEX_GAME_SETTLEMENTS_SUCCESS';
export const FETCH_GAME_SETTLEMENTS_FAILURE = 'TORVEX_GAME_SETTLEMENTS_FAILURE';
export const FETCH_GAME_SUMMARY = 'TORVEX_GAME_SUMMARY';
export const FETCH_GAME_SUMMARY_SUCCESS = 'TORVEX_GAME_SUMMARY_SUCCESS';
export const FETCH_GAME_SUMMARY_FAILURE = 'TORVEX_GAME_SUMMARY_FAILURE';
export const DOWNLOAD_SUMMARY = 'TORVEX_DOWNLOAD_SUMMARY';
export const DOWNLOAD_SUMMARY_SUCCESS = 'TORVEX_DOWNLOAD_SUMMARY_SUCCESS';
export const DOWNLOAD_SUMMARY_FAILURE = 'TORVEX_DOWNLOAD_SUMMARY_FAILURE';
export const DOWNLOAD_MATCH_REPORT = 'TORVEX_DOWNLOAD_MATCH_REPORT';
export const FETCH_REFERRAL_DETAILS = 'TORVEX_FETCH_REFERRAL_DETAILS';
export const FETCH_REFERRAL_DETAILS_SUCCESS = 'TORVEX_FETCH_REFERRAL_DETAILS_SUCCESS';
export const FETCH_REFERRAL_DETAILS_FAILURE = 'TORVEX_FETCH_REFERRAL_DETAILS_FAILURE';
export const ADD_LOADING_EVENT = 'ADD_LOADING_EVENT_INFLUENCER';
export const REMOVE_LOADING_EVENT = 'REMOVE_LOADING_EVENT_INFLUENCER';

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

export interface SummaryDownloadQuery extends Omit<SettlementQuery, 'offset' | 'settled'> {
  settled?: boolean;
  gameVariant?: string | number;
}

export const uploadUserDocument = (image: PickedFile, docType: DocumentType) =>
  ({ type: UPLOAD_USER_DOCUMENT, payload: { image, docType } }) as const;

export const submitApplication = (applicationFields: object) =>
  ({ type: SUBMIT_APPLICATION, applicationFields }) as const;

export const fetchPersonalInfo = () => ({ type: FETCH_PERSONAL_INFO }) as const;
export const fetchLifetimeSummary = () => ({ type: FETCH_LIFETIME_SUMMARY }) as const;

/** With `concat` the new entries follow those already there. */
export const fetchGameSettlements = (
  query: SettlementQuery & { filter: number; concat?: boolean; callBack?: () => void },
) => ({ type: FETCH_GAME_SETTLEMENTS, ...query }) as const;

export const fetchGameSummary = (filter: number) => ({ type: FETCH_GAME_SUMMARY, filter }) as const;
export const downloadSummary = (query: SummaryDownloadQuery) => ({ type: DOWNLOAD_SUMMARY, ...query }) as const;
export const downloadMatchReport = (matchId: string | number) => ({ type: DOWNLOAD_MATCH_REPORT, matchId }) as const;
export const fetchReferralDetails = () => ({ type: FETCH_REFERRAL_DETAILS }) as const;
