import { isInForeground } from './appState';

// After a standstill (a busy phone, or the app in the background), a timeout may fire before the app has handled a
// response that arrived long ago. So a standstill hardly counts as waiting.

const STEP_MS = 250;

/**
 * Like `setTimeout`, but a standstill counts as one short step, so it takes much longer in the background. Steps do not
 * count at all while `isCounting` returns false. Returns a function that cancels the timeout.
 */
export function awakeTimeout(action: () => void, waitMs: number, isCounting = () => true): () => void {
  let leftMs = waitMs;
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    const stepMs = Math.min(leftMs, STEP_MS);
    timer = setTimeout(() => {
      if (isCounting()) leftMs -= stepMs;
      if (leftMs > 0 || !isCounting()) wait();
      else action();
    }, stepMs);
  };
  wait();
  return () => clearTimeout(timer);
}

/** For something that the player should see: counts only in the foreground, and never fires in the background. */
export const foregroundTimeout = (action: () => void, waitMs: number) => awakeTimeout(action, waitMs, isInForeground);

interface TimeLimit {
  /** Aborted when the time is up. */
  signal: AbortSignal;
  /** Call it when the response has arrived. */
  stop: () => void;
}

/** Aborts the signal, and with it the request, if it takes too long. */
export function timeLimit(limitMs: number, onEnd?: () => void): TimeLimit {
  const abort = new AbortController();
  const end = () => {
    abort.abort();
    onEnd?.();
  };
  return { signal: abort.signal, stop: awakeTimeout(end, limitMs) };
}

/** Counts milliseconds while the app is running: a standstill counts as two steps at most. */
export class AwakeClock {
  private counted = 0;
  private last = Date.now();
  private readonly timer = setInterval(() => this.now(), STEP_MS);

  now(): number {
    const now = Date.now();
    this.counted += Math.min(Math.max(now - this.last, 0), 2 * STEP_MS);
    this.last = now;
    return this.counted;
  }

  stop() {
    clearInterval(this.timer);
  }
}
