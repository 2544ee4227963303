import { MATCH_STATUS } from '@/protocol/lobbyValues';

export const SEARCH_STATUS = {
  /** The player has neither a search nor a match. */
  IDLE: 'IDLE',
  /** The same, with a message, such as that no players were found. */
  IDLE_MESSAGE: 'IDLE_MESSAGE',
  SEARCHING: 'SEARCHING',
  MATCH_FOUND: 'MATCH_FOUND',
  /** The player has a match that has already begun. */
  RESUME_GAME: 'RESUME_GAME',
} as const;

export type SEARCH_STATUS = (typeof SEARCH_STATUS)[keyof typeof SEARCH_STATUS];

/** Translates a status from the server, which is one of MATCH_STATUS. */
export function getCurrentSearchState(status?: number, message = '', isRunning = false): SEARCH_STATUS {
  switch (status) {
    case MATCH_STATUS.SEARCHING:
      return SEARCH_STATUS.SEARCHING;
    case MATCH_STATUS.MATCH_FOUND:
      return isRunning ? SEARCH_STATUS.RESUME_GAME : SEARCH_STATUS.MATCH_FOUND;
    case MATCH_STATUS.IDLE:
      return message ? SEARCH_STATUS.IDLE_MESSAGE : SEARCH_STATUS.IDLE;
    default:
      return SEARCH_STATUS.IDLE;
  }
}

/** The latest search state that was applied, and when. */
export interface AppliedState {
  status?: SEARCH_STATUS;
  /** In epoch ms. */
  time: number;
}

const STALE_MS = 2_000;

/** Whether to ignore the next status: outdated ones may still arrive right after a match was found. */
export const shouldSkipUpdate = ({ status, time }: AppliedState, next: SEARCH_STATUS): boolean =>
  Date.now() - time <= STALE_MS &&
  (status === SEARCH_STATUS.MATCH_FOUND || status === SEARCH_STATUS.RESUME_GAME) &&
  next === SEARCH_STATUS.SEARCHING;
