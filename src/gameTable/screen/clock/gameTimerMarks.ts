const LAST_MINUTE = 61;

interface ClockMarks {
  isLastMinute: boolean;
  /** Whether the countdown has just reached half of the match or the last minute. */
  isNew: boolean;
}

/**
 * Compares two counts of the match clock, in seconds. The last minute counts even if its start was missed, in the
 * background or because the clock started late. `isNew` needs a mark between the two counts.
 */
export function clockMarks(before: number | undefined, secondsLeft: number, matchSeconds: number): ClockMarks {
  const passes = (mark: number) => before !== undefined && before > mark && secondsLeft <= mark;
  return {
    isLastMinute: secondsLeft <= LAST_MINUTE,
    isNew: passes(LAST_MINUTE) || (matchSeconds > 0 && passes(Math.round(matchSeconds / 2))),
  };
}
