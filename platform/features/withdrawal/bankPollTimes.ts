/** When the app polls whether the bank has paid a new withdrawal. Times are the seconds left of the wait. */

/** How long the player sees a countdown. */
export const WAIT_SECONDS = 60;
const POLL_EVERY_SECONDS = 10;
export const LAST_POLL_TIME = 1;

/** Calculated from the clock (in milliseconds), as browsers slow down the timers of hidden pages. */
export const secondsLeft = (startedAt: number, now: number): number =>
  Math.max(0, WAIT_SECONDS - Math.floor((now - startedAt) / 1_000));

/**
 * Returns the poll that has become due since the previous check, if any. Polls are due after 10, 20 … 60 seconds, and
 * are named after the second that has just ended: 51, 41 … 1. If several are due, because the timer was late, returns
 * the latest.
 */
export function duePollTime(leftAtLastCheck: number, left: number): number | undefined {
  for (let pollTime = LAST_POLL_TIME; pollTime < WAIT_SECONDS; pollTime += POLL_EVERY_SECONDS) {
    if (left < pollTime && pollTime <= leftAtLastCheck) return pollTime;
  }
  return undefined;
}
