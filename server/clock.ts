/** The server's time, which tests can move. Actions planned with `at` follow it, unlike those of `setTimeout`. */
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
    this.startTimer(alarm);
    return () => {
      clearTimeout(alarm.timer);
      this.alarms.delete(alarm);
    };
  }

  setOffset(offsetMs: number) {
    this.offsetMs = offsetMs;
    for (const alarm of this.alarms) this.startTimer(alarm);
  }

  private startTimer(alarm: Alarm) {
    clearTimeout(alarm.timer);
    const onTimer = () => {
      // Timers can fire a millisecond early, and cannot wait for more than 24 days.
      if (this.now() < alarm.time) return this.startTimer(alarm);
      this.alarms.delete(alarm);
      alarm.action();
    };
    const delayMs = Math.min(Math.max(0, alarm.time - this.now()), MAX_TIMEOUT_MS);
    alarm.timer = setTimeout(onTimer, delayMs) as unknown as NodeJS.Timeout;
    // A pending alarm must not keep the process alive.
    alarm.timer.unref();
  }
}
