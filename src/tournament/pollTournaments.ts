import { onConnectionBack } from '@/device/connectionBack';
import { onWalletSwitch } from '@/platform';
import { fetchTournaments } from './state/fetchTournaments';

const POLL_MS = 15_000;
const COUNTDOWN_GAP_MS = 5_000;

let stopPoll: (() => void) | undefined;

export const refreshTournaments = (gameId: number) => void fetchTournaments(gameId);

/** One poll for the whole app. It goes on in the background, where phones and browsers may still stop the timer. */
export function pollCasualTournaments(gameId: number) {
  if (stopPoll) return;
  refreshTournaments(gameId);
  const timer = setInterval(() => refreshTournaments(gameId), POLL_MS);
  const stopWaiting = onConnectionBack(() => refreshTournaments(gameId), 0);
  const stopWatching = onWalletSwitch(() => refreshTournaments(gameId));
  stopPoll = () => {
    clearInterval(timer);
    stopWaiting();
    stopWatching();
  };
}

export function disposePollCasualTournaments() {
  stopPoll?.();
  stopPoll = undefined;
}

let lastRefresh = 0;

/** Countdowns that have run out ask every second, each card for itself: one answer now and then serves them all. */
export function refreshAfterCountdown(refresh: () => void) {
  if (Date.now() - lastRefresh < COUNTDOWN_GAP_MS) return;
  lastRefresh = Date.now();
  refresh();
}
