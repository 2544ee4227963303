export const MATCH_STATUS = { IDLE: 0, SEARCHING: 10, MATCH_FOUND: 20, REMATCH: 30 } as const;

export const SEARCH_STATUS = {
  IDLE: 'IDLE',
  IDLE_MESSAGE: 'IDLE_MESSAGE',
  SEARCHING: 'SEARCHING',
  MATCH_FOUND: 'MATCH_FOUND',
  RESUME_GAME: 'RESUME_GAME',
} as const;

export type SEARCH_STATUS = (typeof SEARCH_STATUS)[keyof typeof SEARCH_STATUS];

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
