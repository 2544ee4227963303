import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { MixpanelEvents } from './events';

const MAX_LATENCY_ALLOWED = 300;

/** Told by how many ms the clock was put forward. */
type Listener = (change: number) => void;

/**
 * The server's clock, for every countdown: the device's own may be wrong by minutes.
 * The fastest ping tells the difference best, since the server's time is taken to be read half a round trip ago.
 */
class ServerClock {
  /** Server time minus device time, in ms. */
  serverClientTimeDiff = 0;
  private minLatency = Number.POSITIVE_INFINITY;
  private readonly listeners = new Set<Listener>();

  syncClientTime(roundTrip: number, requestMessageEpochTime: number, serverEpochTime: number) {
    // Less than nothing: the device's clock was set back while the ping was under way.
    if (roundTrip < 0) return;
    const half = Math.ceil(roundTrip / 2);
    const before = this.serverClientTimeDiff;
    const difference = serverEpochTime - (requestMessageEpochTime + half);
    const isFastest = half < this.minLatency && half < MAX_LATENCY_ALLOWED;
    // On a slow line no ping is fast, yet each can prove a clock wrong that is off by more than the ping's own error.
    if (!isFastest && Math.abs(difference - before) <= half) return;
    this.serverClientTimeDiff = difference;
    this.minLatency = half;
    mixpanelEvent(MixpanelEvents.SERVER_CLIENT_TIME_DIFF, {
      minLatency: this.minLatency,
      timeDiff: this.serverClientTimeDiff,
    });
    for (const listener of this.listeners) listener(this.serverClientTimeDiff - before);
  }

  /** For what was worked out with the clock as it was before. Answers with what removes the listener again. */
  onDiffUpdate = (listener: Listener) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** The device's clock may have changed meanwhile, so the next exchange is taken however slow it is. */
  onForeground() {
    this.minLatency = Number.POSITIVE_INFINITY;
  }

  /** In epoch ms. */
  getCurrentTime() {
    return Date.now() + this.serverClientTimeDiff;
  }

  /** How far the given time lies ahead. */
  calculateDiff(time: number) {
    return time - this.getCurrentTime();
  }
}

export const TimeSyncUtil = new ServerClock();
