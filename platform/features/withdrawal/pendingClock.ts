/** How long the player waits for the bank before other options are offered. */
export const WAIT_SECONDS = 60;
const POLL_EVERY_SECONDS = 10;
/** The last poll happens when this many seconds are left. */
export const LAST_POLL = 1;

/** Uses the clock instead of counting ticks, as browsers slow down the timers of hidden pages. */
export const secondsLeft = (startedAt: number, now: number): number =>
  Math.max(0, WAIT_SECONDS - Math.floor((now - startedAt) / 1_000));

/**
 * Returns the poll time (51, 41, 31, 21, 11 or 1 second left) that has passed since the last check, if any. If there
 * were several, returns the latest.
 */
export function pollDue(before: number, left: number): number | undefined {
  for (let pollTime = LAST_POLL; pollTime < WAIT_SECONDS; pollTime += POLL_EVERY_SECONDS) {
    if (left <= pollTime && pollTime < before) return pollTime;
  }
  return undefined;
}
