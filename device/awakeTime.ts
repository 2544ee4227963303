import { isInForeground } from './appState';

// Timers that hardly count the time during which the app's code could not run, because the phone was busy or had
// suspended the app. After such a pause, a normal timeout could fire before the app has handled a response that arrived
// long ago.

/** However long a pause is, it only prolongs one step, which still counts as this much. */
const STEP_MS = 250;

/** Like `setTimeout`, but counts neither pauses nor the time while `isCounting` is false. Returns a cancel function. */
export function awakeTimeout(action: () => void, waitMs: number, isCounting = () => true): () => void {
  let remainingMs = waitMs;
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    const stepMs = Math.min(remainingMs, STEP_MS);
    timer = setTimeout(() => {
      if (!isCounting()) return wait();
      remainingMs -= stepMs;
      if (remainingMs > 0) wait();
      else action();
    }, stepMs);
  };
  wait();
  return () => clearTimeout(timer);
}

/** For something that the player should see: only counts, and only fires, while the app is in the foreground. */
export const foregroundTimeout = (action: () => void, waitMs: number) => awakeTimeout(action, waitMs, isInForeground);

interface TimeLimit {
  /** Aborted when the time is up, or by `abort`. */
  signal: AbortSignal;
  abort: () => void;
  /** Call it when the response has arrived. */
  stop: () => void;
}

/** Limits the duration of a request: pass the signal to `fetch`, which is aborted when the time is up. */
export function timeLimit(limitMs: number, onTimeout?: () => void): TimeLimit {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const end = () => {
    abort();
    onTimeout?.();
  };
  return { signal: controller.signal, abort, stop: awakeTimeout(end, limitMs) };
}

/** A clock that starts at 0, in milliseconds. A pause of the app's code counts as two steps at most. */
export class AwakeClock {
  private countedMs = 0;
  private lastReadAt = Date.now();
  private readonly timer = setInterval(() => this.now(), STEP_MS);

  now(): number {
    const now = Date.now();
    this.countedMs += Math.min(Math.max(now - this.lastReadAt, 0), 2 * STEP_MS);
    this.lastReadAt = now;
    return this.countedMs;
  }

  stop() {
    clearInterval(this.timer);
  }
}
