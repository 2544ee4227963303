import { requestCurrentStatus } from './pendingLeave';

// After the player has forfeited a match, the server may still report it as running for a moment. Such a status must
// not take the player back to the table.

/** How long outdated statuses may still arrive over a slow connection. */
const STALE_UPDATES_MS = 5_000;

let lastForfeit = { battleURL: '', time: 0 };
let recheckTimer: ReturnType<typeof setTimeout> | undefined;

export function markAbandoned(battleURL = '') {
  lastForfeit = { battleURL, time: Date.now() };
}

/**
 * Whether a status is about the match that the player has just forfeited. If so, this also requests the status again
 * later: if the forfeit never reached the server, the match goes on, and the player should return to it.
 */
export function isStaleUpdate(battleURL: string): boolean {
  const isForfeited = battleURL !== '' && battleURL === lastForfeit.battleURL;
  const isStale = isForfeited && Date.now() - lastForfeit.time < STALE_UPDATES_MS;
  if (isStale) {
    clearTimeout(recheckTimer);
    recheckTimer = setTimeout(requestCurrentStatus, STALE_UPDATES_MS);
  }
  return isStale;
}
