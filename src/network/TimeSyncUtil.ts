import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from './events';

/** In ms, for one direction. Slower pings are only used if the clock is off by more than their own possible error. */
const MAX_LATENCY_ALLOWED = 300;

/** Receives by how many ms the clock was moved forward, or back if negative. */
type Listener = (changeMs: number) => void;

/**
 * The server's clock, for countdowns to a time from the server: the device's own may be off by minutes. The server's
 * time in a ping's response is assumed to be half a round trip old, so the fastest ping is the most precise.
 */
class ServerClock {
  /** Server time minus device time, in ms. */
  serverClientTimeDiff = 0;
  /** Half the round trip of the ping that determined the difference. A faster one replaces it. */
  private minLatency = Number.POSITIVE_INFINITY;
  private readonly listeners = new Set<Listener>();

  syncClientTime(roundTrip: number, requestMessageEpochTime: number, serverEpochTime: number) {
    // Negative if the device's clock was set back during the ping.
    if (roundTrip < 0) return;
    const latency = Math.ceil(roundTrip / 2);
    const previousDifference = this.serverClientTimeDiff;
    const difference = serverEpochTime - (requestMessageEpochTime + latency);
    const isFastest = latency < this.minLatency && latency < MAX_LATENCY_ALLOWED;
    // On a slow connection no ping is fast, but each one can correct a difference that exceeds the ping's own error.
    if (!isFastest && Math.abs(difference - previousDifference) <= latency) return;
    this.serverClientTimeDiff = difference;
    this.minLatency = latency;
    mixpanelEvent(MixpanelEvents.SERVER_CLIENT_TIME_DIFF, {
      minLatency: this.minLatency,
      timeDiff: this.serverClientTimeDiff,
    });
    for (const listener of this.listeners) listener(this.serverClientTimeDiff - previousDifference);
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

  /** Returns the server's time, in epoch ms. */
  getCurrentTime() {
    return Date.now() + this.serverClientTimeDiff;
  }

  /** Returns how far the given time is in the future, in ms. */
  calculateDiff(time: number) {
    return time - this.getCurrentTime();
  }
}

export const TimeSyncUtil = new ServerClock();
