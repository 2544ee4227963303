/** How long the player waits for the bank before anything else is offered. */
export const WAIT_SECONDS = 60;
const POLL_EVERY_SECONDS = 10;
/** The last poll comes when so much is left. */
export const LAST_POLL = 1;

/** By the clock, not by ticks: browsers slow the timers of pages that nobody sees. */
export const secondsLeft = (startedAt: number, now: number): number =>
  Math.max(0, WAIT_SECONDS - Math.floor((now - startedAt) / 1_000));

/**
 * The moment at 51, 41, 31, 21, 11 or 1 second left that has been passed since the last look, if any; the latest one
 * when there were several.
 */
export function pollDue(before: number, left: number): number | undefined {
  for (let moment = LAST_POLL; moment < WAIT_SECONDS; moment += POLL_EVERY_SECONDS) {
    if (left <= moment && moment < before) return moment;
  }
  return undefined;
}
