import { requestCurrentStatus } from './pendingLeave';

/** How long outdated statuses may still arrive over a slow connection after the player has forfeited a match. */
const STALE_UPDATES_MS = 5_000;

let abandoned = { battleURL: '', at: 0 };
let recheckTimer: ReturnType<typeof setTimeout> | undefined;

export function markAbandoned(battleURL = '') {
  abandoned = { battleURL, at: Date.now() };
}

/**
 * Whether a status is about a match that the player has just forfeited. If so, the status is requested again later: if
 * the forfeit was lost, the match goes on, and the player has paid for it.
 */
export function isStaleUpdate(battleURL: string): boolean {
  const isStale = battleURL !== '' && battleURL === abandoned.battleURL && Date.now() - abandoned.at < STALE_UPDATES_MS;
  if (isStale) {
    clearTimeout(recheckTimer);
    recheckTimer = setTimeout(requestCurrentStatus, STALE_UPDATES_MS);
  }
  return isStale;
}
