/** The server's time. Alarms set here still go off at the right moment when a test moves the clock. */
export interface Clock {
  now(): number;
  /** Runs the action once the clock reads `time`. Returns a function that cancels it. */
  at(time: number, action: () => void): () => void;
}

interface Alarm {
  time: number;
  action: () => void;
  timer?: NodeJS.Timeout;
}

/** With a longer delay, `setTimeout` fires at once. */
const MAX_TIMEOUT_MS = 2 ** 31 - 1;

export class WorldClock implements Clock {
  private offsetMs = 0;
  private readonly alarms = new Set<Alarm>();

  now() {
    return Date.now() + this.offsetMs;
  }

  at(time: number, action: () => void) {
    const alarm: Alarm = { time, action };
    this.alarms.add(alarm);
    this.arm(alarm);
    return () => {
      clearTimeout(alarm.timer);
      this.alarms.delete(alarm);
    };
  }

  move(offsetMs: number) {
    this.offsetMs = offsetMs;
    for (const alarm of this.alarms) this.arm(alarm);
  }

  private arm(alarm: Alarm) {
    clearTimeout(alarm.timer);
    const ring = () => {
      // Timers can fire a millisecond early, and cannot wait for more than 24 days.
      if (this.now() < alarm.time) return this.arm(alarm);
      this.alarms.delete(alarm);
      alarm.action();
    };
    const wait = Math.min(Math.max(0, alarm.time - this.now()), MAX_TIMEOUT_MS);
    alarm.timer = setTimeout(ring, wait) as unknown as NodeJS.Timeout;
    // A pending alarm must not keep the process alive.
    alarm.timer.unref();
  }
}
