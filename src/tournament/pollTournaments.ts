import { onReconnect } from '@/device/onReconnect';
import { onWalletSwitch } from '@/platform';
import { fetchTournaments } from './state/fetchTournaments';

const POLL_INTERVAL_MS = 15_000;
const MIN_REFRESH_GAP_MS = 5_000;

const ANY_ABSENCE_MS = 0;

let stopPoll: (() => void) | undefined;

export const refreshTournaments = (gameId: number) => void fetchTournaments(gameId);

/** Reloads the list regularly, and at once when it may be outdated. Does nothing if this is already running. */
export function pollCasualTournaments(gameId: number) {
  if (stopPoll) return;
  refreshTournaments(gameId);
  const timer = setInterval(() => refreshTournaments(gameId), POLL_INTERVAL_MS);
  const removeReconnectListener = onReconnect(() => refreshTournaments(gameId), ANY_ABSENCE_MS);
  const removeWalletListener = onWalletSwitch(() => refreshTournaments(gameId));
  stopPoll = () => {
    clearInterval(timer);
    removeReconnectListener();
    removeWalletListener();
  };
}

export function disposePollCasualTournaments() {
  stopPoll?.();
  stopPoll = undefined;
}

let lastRefresh = 0;

/** Limits how often finished countdowns reload: each of them calls this every second until new data arrives. */
export function refreshAfterCountdown(refresh: () => void) {
  if (Date.now() - lastRefresh < MIN_REFRESH_GAP_MS) return;
  lastRefresh = Date.now();
  refresh();
}
