import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { awakeTimeout, timeLimit } from './awakeTime';
import type { OnReachability, Reachable } from './reachability.types';

const TIMEOUT_MS = 5_000;
const RECHECK_MS = 5_000;

/** In some networks Android's own check fails although everything else gets through. */
const needsOwnCheck = ({ isConnected, isInternetReachable }: NetInfoState) =>
  isConnected === true && isInternetReachable === false;

const address = () =>
  process.env.EXPO_PUBLIC_CONNECTIVITY_URL ?? `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}generate_204`;

async function pingServer(): Promise<boolean> {
  const { signal, stop } = timeLimit(TIMEOUT_MS);
  try {
    return (await fetch(`${address()}?_=${Date.now()}`, { method: 'HEAD', signal })).status === 204;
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
  let latest: NetInfoState | undefined;
  let stopWaiting = () => {};
  const onNetworkState = async (state: NetInfoState) => {
    stopWaiting();
    latest = state;
    if (!needsOwnCheck(state)) return listener(state.isInternetReachable);
    let reported: Reachable = null;
    const check = async () => {
      const reachable = await isServerReachable();
      if (latest !== state) return;
      if (reachable !== reported) listener(reachable);
      reported = reachable;
      stopWaiting = awakeTimeout(() => void check(), RECHECK_MS);
    };
    await check();
  };
  const stop = NetInfo.addEventListener((state) => void onNetworkState(state));
  return () => {
    latest = undefined;
    stopWaiting();
    stop();
  };
};

export const isReachable = async (): Promise<Reachable> => {
  const state = await NetInfo.fetch();
  return needsOwnCheck(state) ? isServerReachable() : state.isInternetReachable;
};
