/** When the app polls whether the bank has paid a new withdrawal. Times are the seconds left of the wait. */

/** How long the player sees a countdown. */
export const WAIT_SECONDS = 60;
const POLL_EVERY_SECONDS = 10;
export const LAST_POLL_TIME = 1;

/** Calculated from the clock (in milliseconds), as browsers slow down the timers of hidden pages. */
export const secondsLeft = (startedAt: number, now: number): number =>
  Math.max(0, WAIT_SECONDS - Math.floor((now - startedAt) / 1_000));

/**
 * Returns the poll time (51, 41, 31, 21, 11 or 1 second left) whose second has ended since the previous check, if any:
 * the first poll starts after 10 seconds, and the last one when the countdown reaches 0. If there were several, because
 * the device has slept, returns the latest.
 */
export function duePollTime(leftAtLastCheck: number, left: number): number | undefined {
  for (let pollTime = LAST_POLL_TIME; pollTime < WAIT_SECONDS; pollTime += POLL_EVERY_SECONDS) {
    if (left < pollTime && pollTime <= leftAtLastCheck) return pollTime;
  }
  return undefined;
}
