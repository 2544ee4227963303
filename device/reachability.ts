import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { onAppState } from './appState';
import { awakeTimeout } from './awakeTime';
import type { OnReachability, Reachable } from './reachability.types';

const TIMEOUT_MS = 5_000;
const RECHECK_MS = 5_000;

/**
 * In some networks Android reports "no internet" although everything works. Some phones even report "no network" after
 * they were locked. Then we ask our own server. Without a network, that fails immediately.
 */
const needsOwnCheck = ({ isInternetReachable }: NetInfoState) => isInternetReachable === false;

const connectivityCheckUrl = () =>
  process.env.EXPO_PUBLIC_CONNECTIVITY_URL ?? `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}generate_204`;

/**
 * Doesn't use `fetch`, which is Expo's: after a pause, its connections on Android may be dead, and the phone would seem
 * to be offline. The connections of `XMLHttpRequest` are replaced at each return to the app (tools/withSafeCalls.js).
 */
const pingServer = () =>
  new Promise<boolean>((resolve) => {
    const request = new XMLHttpRequest();
    const stopTimeout = awakeTimeout(() => request.abort(), TIMEOUT_MS);
    request.onloadend = () => {
      stopTimeout();
      resolve(request.status === 204);
    };
    request.open('HEAD', `${connectivityCheckUrl()}?_=${Date.now()}`);
    request.send();
  });

let pendingPing: Promise<boolean> | undefined;
/** Simultaneous calls share one request. */
function isServerReachable() {
  pendingPing ??= pingServer().finally(() => {
    pendingPing = undefined;
  });
  return pendingPing;
}

const listeners = new Set<(reachable: Reachable) => void>();
/** What the listeners have been told. Undefined until the first check has ended. */
let latestReport: Reachable | undefined;

function report(reachable: Reachable) {
  if (reachable === latestReport) return;
  latestReport = reachable;
  for (const listener of listeners) listener(reachable);
}

let latestState: NetInfoState | undefined;
let cancelRecheck = () => {};

async function handleState(state: NetInfoState) {
  latestState = state;
  cancelRecheck();
  if (!needsOwnCheck(state)) return report(state.isInternetReachable);
  const reachable = await isServerReachable();
  // The network has changed meanwhile.
  if (latestState !== state) return;
  // Another call may have waited for the same response, and already scheduled the next check.
  cancelRecheck();
  cancelRecheck = awakeTimeout(() => void handleState(state), RECHECK_MS);
  report(reachable);
}

let isWatching = false;
function watchNetwork() {
  if (isWatching) return;
  isWatching = true;
  NetInfo.addEventListener((state) => void handleState(state));
  // While the player is away, the timer for the next check may stand still.
  onAppState((appState) => appState === 'active' && latestState && void handleState(latestState));
}

/** All listeners share one check, so that a page that opens while offline knows it at once. */
export const onReachability: OnReachability = (listener) => {
  listeners.add(listener);
  if (latestReport !== undefined) listener(latestReport);
  watchNetwork();
  return () => void listeners.delete(listener);
};

export const isReachable = async (): Promise<Reachable> => {
  const state = await NetInfo.fetch();
  return needsOwnCheck(state) ? isServerReachable() : state.isInternetReachable;
};
