import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from './events';

/** Half a round trip, in ms. Slower pings are only used if the clock is off by more than their own error. */
const MAX_LATENCY_ALLOWED = 300;

/** Receives by how many ms the clock was moved forward. */
type Listener = (change: number) => void;

/**
 * The server's clock, used by all countdowns, since the device's own may be off by minutes. The fastest ping gives the
 * most precise difference: the server's time is assumed to be half a round trip old.
 */
class ServerClock {
  /** Server time minus device time, in ms. */
  serverClientTimeDiff = 0;
  private minLatency = Number.POSITIVE_INFINITY;
  private readonly listeners = new Set<Listener>();

  syncClientTime(roundTrip: number, requestMessageEpochTime: number, serverEpochTime: number) {
    // Negative if the device's clock was set back during the ping.
    if (roundTrip < 0) return;
    const half = Math.ceil(roundTrip / 2);
    const before = this.serverClientTimeDiff;
    const difference = serverEpochTime - (requestMessageEpochTime + half);
    const isFastest = half < this.minLatency && half < MAX_LATENCY_ALLOWED;
    // On a slow connection no ping is fast, but each one can correct a difference that exceeds the ping's own error.
    if (!isFastest && Math.abs(difference - before) <= half) return;
    this.serverClientTimeDiff = difference;
    this.minLatency = half;
    mixpanelEvent(MixpanelEvents.SERVER_CLIENT_TIME_DIFF, {
      minLatency: this.minLatency,
      timeDiff: this.serverClientTimeDiff,
    });
    for (const listener of this.listeners) listener(this.serverClientTimeDiff - before);
  }

  /** Notifies the listener when the clock is corrected, to recalculate times. Returns a function that removes it. */
  onDiffUpdate = (listener: Listener) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** The device's clock may have changed meanwhile, so the next ping is used even if an earlier one was faster. */
  onForeground() {
    this.minLatency = Number.POSITIVE_INFINITY;
  }

  /** In epoch ms. */
  getCurrentTime() {
    return Date.now() + this.serverClientTimeDiff;
  }

  /** Returns how far the given time is in the future, in ms. */
  calculateDiff(time: number) {
    return time - this.getCurrentTime();
  }
}

export const TimeSyncUtil = new ServerClock();
