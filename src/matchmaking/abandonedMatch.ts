import { requestCurrentStatus } from './pendingLeave';

// After the player has forfeited a match, the server may still report it as running for a moment. Such a status must
// not take the player back to the table.

/** How long outdated statuses may still arrive over a slow connection. */
const STALE_UPDATES_MS = 5_000;

let lastForfeit = { battleURL: '', time: 0 };
let recheckTimer: ReturnType<typeof setTimeout> | undefined;

let lastShownResult = '';

/** Call this when the result page of a match opens. If that happened in the background, the server sends it again. */
export function markResultShown(battleURL = '') {
  lastShownResult = battleURL;
}

export function markAbandoned(battleURL = '') {
  lastForfeit = { battleURL, time: Date.now() };
}

/**
 * Whether a status is about a match whose result has been shown, or that the player has just forfeited. After a
 * forfeit, this also requests the status again later: if the forfeit never reached the server, the match goes on, and
 * the player should return to it.
 */
export function isStaleUpdate(battleURL: string): boolean {
  if (battleURL !== '' && battleURL === lastShownResult) return true;
  const isForfeited = battleURL !== '' && battleURL === lastForfeit.battleURL;
  const isStale = isForfeited && Date.now() - lastForfeit.time < STALE_UPDATES_MS;
  if (isStale) {
    clearTimeout(recheckTimer);
    recheckTimer = setTimeout(requestCurrentStatus, STALE_UPDATES_MS);
  }
  return isStale;
}
