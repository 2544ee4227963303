import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { awakeTimeout, timeLimit } from './awakeTime';
import type { OnReachability, Reachable } from './reachability.types';

const PATIENCE_MS = 5_000;
const RECHECK_MS = 5_000;

/** In some networks Android's own check fails, and all else gets through. */
const isDoubtful = ({ isConnected, isInternetReachable }: NetInfoState) =>
  isConnected === true && isInternetReachable === false;

const address = () =>
  process.env.EXPO_PUBLIC_CONNECTIVITY_URL ?? `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}generate_204`;

async function ask(): Promise<boolean> {
  const { signal, stop } = timeLimit(PATIENCE_MS);
  try {
    return (await fetch(`${address()}?_=${Date.now()}`, { method: 'HEAD', signal })).status === 204;
  } catch {
    return false;
  } finally {
    stop();
  }
}

let asked: Promise<boolean> | undefined;
/** Several ask at the same moment, and get one answer. */
function doesServerAnswer() {
  asked ??= ask().finally(() => {
    asked = undefined;
  });
  return asked;
}

export const onReachability: OnReachability = (listener) => {
  let latest: NetInfoState | undefined;
  let stopWaiting = () => {};
  const hear = async (state: NetInfoState) => {
    stopWaiting();
    latest = state;
    if (!isDoubtful(state)) return listener(state.isInternetReachable);
    let told: Reachable = null;
    const look = async () => {
      const reachable = await doesServerAnswer();
      if (latest !== state) return;
      if (reachable !== told) listener(reachable);
      told = reachable;
      stopWaiting = awakeTimeout(() => void look(), RECHECK_MS);
    };
    await look();
  };
  const stop = NetInfo.addEventListener((state) => void hear(state));
  return () => {
    latest = undefined;
    stopWaiting();
    stop();
  };
};

export const isReachable = async (): Promise<Reachable> => {
  const state = await NetInfo.fetch();
  return isDoubtful(state) ? doesServerAnswer() : state.isInternetReachable;
};
