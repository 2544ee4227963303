import { onReconnect } from '@/device/onReconnect';
import { onWalletSwitch } from '@/platform';
import { fetchTournaments } from './state/fetchTournaments';

const POLL_MS = 15_000;
const COUNTDOWN_GAP_MS = 5_000;

let stopPoll: (() => void) | undefined;

export const refreshTournaments = (gameId: number) => void fetchTournaments(gameId);

/** One poll for the whole app. It continues in the background, where phones and browsers may pause the timer. */
export function pollCasualTournaments(gameId: number) {
  if (stopPoll) return;
  refreshTournaments(gameId);
  const timer = setInterval(() => refreshTournaments(gameId), POLL_MS);
  const stopWaiting = onReconnect(() => refreshTournaments(gameId), 0);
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

/** Cards whose countdown is over ask for a refresh every second. One response now and then serves them all. */
export function refreshAfterCountdown(refresh: () => void) {
  if (Date.now() - lastRefresh < COUNTDOWN_GAP_MS) return;
  lastRefresh = Date.now();
  refresh();
}
