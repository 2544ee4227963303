/** In seconds. The clock turns red when it shows 01:01. */
const LAST_MINUTE = 61;

interface ClockMarks {
  isLastMinute: boolean;
  /** Whether, since the previous tick, the clock has reached half of the match or the beginning of the last minute. */
  isMarkReached: boolean;
}

/**
 * Returns how the match clock draws attention to itself at a tick: it is red in the last minute, and shakes when it
 * reaches a mark. `previousSecondsLeft` is missing at the first tick, which therefore never reaches one.
 */
export function clockMarks(
  previousSecondsLeft: number | undefined,
  secondsLeft: number,
  matchSeconds: number,
): ClockMarks {
  const passes = (mark: number) =>
    previousSecondsLeft !== undefined && previousSecondsLeft > mark && secondsLeft <= mark;
  return {
    isLastMinute: secondsLeft <= LAST_MINUTE,
    isMarkReached: passes(LAST_MINUTE) || (matchSeconds > 0 && passes(Math.round(matchSeconds / 2))),
  };
}
