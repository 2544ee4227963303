import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { awakeTimeout, timeLimit } from './awakeTime';
import type { OnReachability, Reachable } from './reachability.types';

const TIMEOUT_MS = 5_000;
const RECHECK_MS = 5_000;

/** In some networks Android reports "no internet" although everything works. Then we ask our own server. */
const needsOwnCheck = ({ isConnected, isInternetReachable }: NetInfoState) =>
  isConnected === true && isInternetReachable === false;

const connectivityCheckUrl = () =>
  process.env.EXPO_PUBLIC_CONNECTIVITY_URL ?? `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}generate_204`;

async function pingServer(): Promise<boolean> {
  const { signal, stop } = timeLimit(TIMEOUT_MS);
  try {
    return (await fetch(`${connectivityCheckUrl()}?_=${Date.now()}`, { method: 'HEAD', signal })).status === 204;
  } catch {
    return false;
  } finally {
    stop();
  }
}

let pendingPing: Promise<boolean> | undefined;
/** Simultaneous calls share one request. */
function isServerReachable() {
  pendingPing ??= pingServer().finally(() => {
    pendingPing = undefined;
  });
  return pendingPing;
}

export const onReachability: OnReachability = (listener) => {
  let latestState: NetInfoState | undefined;
  let cancelRecheck = () => {};
  const onNetworkState = async (state: NetInfoState) => {
    cancelRecheck();
    latestState = state;
    if (!needsOwnCheck(state)) return listener(state.isInternetReachable);
    let reported: Reachable = null;
    const check = async () => {
      const reachable = await isServerReachable();
      // The network has changed meanwhile, or the listener was removed.
      if (latestState !== state) return;
      if (reachable !== reported) listener(reachable);
      reported = reachable;
      cancelRecheck = awakeTimeout(() => void check(), RECHECK_MS);
    };
    await check();
  };
  const stop = NetInfo.addEventListener((state) => void onNetworkState(state));
  return () => {
    latestState = undefined;
    cancelRecheck();
    stop();
  };
};

export const isReachable = async (): Promise<Reachable> => {
  const state = await NetInfo.fetch();
  return needsOwnCheck(state) ? isServerReachable() : state.isInternetReachable;
};
