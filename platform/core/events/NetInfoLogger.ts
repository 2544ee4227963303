import { timeLimit } from '@/device/awakeTime';
import { baseUrl } from '../utils/urls';

const DEFAULT_INTERVAL_MS = 5_000;
const SHORTEST_TIMEOUT_MS = 1_000;
const KEPT_SAMPLES = 10;

export interface Sample {
  /** In milliseconds. Not set if the server was not reachable. */
  latency?: number;
  reachable: boolean;
}

export interface ConnectionStatus {
  averageLatency: number;
  /** The percentage of samples in which the server was reachable. */
  averageReachablity: number;
  currentLatency?: number;
  currentReachability: boolean;
}

let intervalMs = DEFAULT_INTERVAL_MS;
let samples: Sample[] = [];
let timer: ReturnType<typeof setInterval> | undefined;
/** The callers that have started the measurement and not stopped it yet. */
const activeIds = new Set<string>();

const checkAddress = () => process.env.EXPO_PUBLIC_CONNECTIVITY_URL ?? `${baseUrl()}generate_204`;

function startMeasuring() {
  const check = async () => {
    const sample = await NetInfoLogger.pingPong();
    // Ignore a response that arrives after the measurement was stopped.
    if (timer === ownTimer) NetInfoLogger.addData(sample);
  };
  const ownTimer = setInterval(() => void check(), intervalMs);
  timer = ownTimer;
  void check();
}

/** Measures the connection while no user is signed in: the analytics events of the sign-in contain the result. */
export const NetInfoLogger = {
  configure(interval?: number) {
    intervalMs = interval || DEFAULT_INTERVAL_MS;
  },

  start(id: string) {
    if (activeIds.has(id)) return;
    if (activeIds.size === 0) startMeasuring();
    activeIds.add(id);
  },

  stop(id: string) {
    if (activeIds.delete(id) && activeIds.size === 0) NetInfoLogger.stopAll();
  },

  stopAll() {
    clearInterval(timer);
    timer = undefined;
    activeIds.clear();
    samples = [];
  },

  async pingPong(): Promise<Sample> {
    const startedAt = Date.now();
    const limit = timeLimit(Math.max(intervalMs, SHORTEST_TIMEOUT_MS));
    try {
      const { status } = await fetch(`${checkAddress()}?_=${startedAt}`, { method: 'HEAD', signal: limit.signal });
      // Never 0, which would look like a missing response in the analytics events.
      return status === 204 ? { latency: Math.max(Date.now() - startedAt, 1), reachable: true } : { reachable: false };
    } catch {
      return { reachable: false };
    } finally {
      limit.stop();
    }
  },

  addData(sample: Sample) {
    samples = [...samples, sample].slice(-KEPT_SAMPLES);
  },

  /** Returns an empty object without samples. If the server was not reachable, the interval counts as the latency. */
  getCurrentStatus(): ConnectionStatus | Record<string, never> {
    const newest = samples.at(-1);
    if (!newest) return {};
    const latencies = samples.map(({ latency }) => latency ?? intervalMs);
    const reachable = samples.filter((sample) => sample.reachable).length;
    return {
      averageLatency: Math.round(latencies.reduce((sum, latency) => sum + latency, 0) / samples.length),
      averageReachablity: Math.round((reachable / samples.length) * 100),
      currentLatency: newest.latency,
      currentReachability: newest.reachable,
    };
  },
};
