/*
 * Defines the actions that report how a request ended, with the data that the reducer needs to
 * store the response. Each type is the type of its request plus `_SUCCESS` or `_FAILURE`. The
 * reducer splits off that ending to find the request's entry in `calls`, so a type with another
 * pattern would leave the request at "loading".
 */
import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';
import type { DocumentType, fetchGameSettlements } from './influencerActions';
import type { Earning, GameSummaryReply, PersonalInfo, SettlementsReply } from './records';

// Actions that put the responses of the affiliate programme's calls into the store.

export interface DownloadReply {
  /** Missing if there is nothing to download. */
  downloadUrl?: string;
}

/**
 * `docType` decides which of the two image addresses in the store is set, `panImageUrl` or
 * `bankImageUrl`.
 */
export const userDocumentUploaded = createAction(
  'TORVEX_UPLOAD_USER_DOCUMENT_SUCCESS',
  (docType: DocumentType, fileUrl: string) => ({ payload: { docType, fileUrl } }),
);

export const userDocumentRefused = createAction('TORVEX_UPLOAD_USER_DOCUMENT_FAILURE', (docType: DocumentType) => ({
  payload: { docType },
}));

export const personalInfoFetched = createAction<PersonalInfo>('TORVEX_FETCH_PERSONAL_INFO_SUCCESS');

export const lifetimeSummaryFetched = createAction<Earning>('TORVEX_FETCH_LIFETIME_SUMMARY_SUCCESS');

/**
 * Takes the request's action as its second argument, because the reducer needs it to place the
 * response: `gameType` selects fantasy or another game, `filter` tells whether it covers all time,
 * and `concat` whether to append the page.
 */
export const gameSettlementsFetched = actionWith(
  'TORVEX_GAME_SETTLEMENTS_SUCCESS',
  (payload: SettlementsReply, { gameType, filter, concat }: ReturnType<typeof fetchGameSettlements>) => ({
    payload,
    gameType,
    filter,
    concat,
  }),
);

/**
 * `filter` accompanies the data because only a lifetime response also updates the games offered
 * for a report.
 */
export const gameSummaryFetched = createAction(
  'TORVEX_GAME_SUMMARY_SUCCESS',
  (data: GameSummaryReply, filter: number) => ({ payload: { data, filter } }),
);

export const summaryDownloaded = createAction<DownloadReply>('TORVEX_DOWNLOAD_SUMMARY_SUCCESS');

export const referralDetailsFetched = createAction(
  'TORVEX_FETCH_REFERRAL_DETAILS_SUCCESS',
  (details: { data?: { promoCode?: string } }) => ({ payload: { details } }),
);

/**
 * The failures from here on carry no data. They end the loading state and mark the request as
 * failed, but leave the stored responses as they are.
 */
export const personalInfoFailed = createAction('TORVEX_FETCH_PERSONAL_INFO_FAILURE');
export const lifetimeSummaryFailed = createAction('TORVEX_FETCH_LIFETIME_SUMMARY_FAILURE');
export const gameSettlementsFailed = createAction('TORVEX_GAME_SETTLEMENTS_FAILURE');
export const gameSummaryFailed = createAction('TORVEX_GAME_SUMMARY_FAILURE');
export const summaryDownloadFailed = createAction('TORVEX_DOWNLOAD_SUMMARY_FAILURE');
export const referralDetailsFailed = createAction('TORVEX_FETCH_REFERRAL_DETAILS_FAILURE');
