import {
  DOWNLOAD_SUMMARY_SUCCESS,
  type DocumentType,
  FETCH_GAME_SETTLEMENTS_SUCCESS,
  FETCH_GAME_SUMMARY_SUCCESS,
  FETCH_LIFETIME_SUMMARY_SUCCESS,
  FETCH_PERSONAL_INFO_SUCCESS,
  FETCH_REFERRAL_DETAILS_SUCCESS,
  type fetchGameSettlements,
  UPLOAD_USER_DOCUMENT_FAILURE,
  UPLOAD_USER_DOCUMENT_SUCCESS,
} from './influencerActions';

/** What the affiliate programme's calls answer, and the actions that bring it into the store. */

/** Followers and earnings of one game or match; its fields are for the screens. */
export type Earning = Record<string, unknown>;

export interface SettlementsReply {
  summary?: Earning[];
  numberOfMatches?: number;
}

export interface GameSummaryReply {
  gameWiseDetails?: Earning[];
}

export interface PersonalInfo {
  influencer?: Record<string, unknown>;
}

export interface DownloadReply {
  /** Absent when there is nothing to download. */
  downloadUrl?: string;
}

export const userDocumentUploaded = (docType: DocumentType, fileUrl: string) =>
  ({ type: UPLOAD_USER_DOCUMENT_SUCCESS, payload: { docType, fileUrl } }) as const;

export const userDocumentRefused = (docType: DocumentType) =>
  ({ type: UPLOAD_USER_DOCUMENT_FAILURE, payload: { docType } }) as const;

export const personalInfoFetched = (payload: PersonalInfo) => ({ type: FETCH_PERSONAL_INFO_SUCCESS, payload }) as const;

export const lifetimeSummaryFetched = (payload: Earning) =>
  ({ type: FETCH_LIFETIME_SUMMARY_SUCCESS, payload }) as const;

export const gameSettlementsFetched = (
  payload: SettlementsReply,
  { gameType, filter, concat }: ReturnType<typeof fetchGameSettlements>,
) => ({ type: FETCH_GAME_SETTLEMENTS_SUCCESS, payload, gameType, filter, concat }) as const;

export const gameSummaryFetched = (data: GameSummaryReply, filter: number) =>
  ({ type: FETCH_GAME_SUMMARY_SUCCESS, payload: { data, filter } }) as const;

export const summaryDownloaded = (payload: DownloadReply) => ({ type: DOWNLOAD_SUMMARY_SUCCESS, payload }) as const;

export const referralDetailsFetched = (details: { data?: Record<string, unknown> }) =>
  ({ type: FETCH_REFERRAL_DETAILS_SUCCESS, payload: { details } }) as const;
