import { isInFront } from './appState';

// When a busy phone, or a while in the background, has held up the app, a time limit may fire before an answer is read
// that came long ago. So a standstill hardly counts as waiting.

const STEP_MS = 250;

/**
 * As `setTimeout`, but a standstill counts as one short step, so behind other apps and tabs it takes much longer.
 * A step in which it does not count at all is waited once more. Answers with what calls it off.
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

/** For what the player is meant to see: counts only while the app is in front, and never ends behind it. */
export const frontTimeout = (action: () => void, waitMs: number) => awakeTimeout(action, waitMs, isInFront);

interface TimeLimit {
  /** Aborted when the time is up. */
  signal: AbortSignal;
  /** What was waited for is there. */
  stop: () => void;
}

/** Ends a request that takes too long. */
export function timeLimit(limitMs: number, onEnd?: () => void): TimeLimit {
  const abort = new AbortController();
  const end = () => {
    abort.abort();
    onEnd?.();
  };
  return { signal: abort.signal, stop: awakeTimeout(end, limitMs) };
}

/** Counts milliseconds, and stops with the app: a standstill counts as two steps at most. */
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
