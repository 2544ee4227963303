const LAST_MINUTE = 61;

interface ClockMarks {
  isLastMinute: boolean;
  /** The count has just passed a moment worth attention: half the match, or its last minute. */
  isNew: boolean;
}

/**
 * Between two counts of the match clock, in seconds. Counts that were missed in the background, or a clock that starts
 * late in the match, must not skip the last minute; only a count that is seen to pass a mark is new.
 */
export function clockMarks(before: number | undefined, secondsLeft: number, matchSeconds: number): ClockMarks {
  const passes = (mark: number) => before !== undefined && before > mark && secondsLeft <= mark;
  return {
    isLastMinute: secondsLeft <= LAST_MINUTE,
    isNew: passes(LAST_MINUTE) || (matchSeconds > 0 && passes(Math.round(matchSeconds / 2))),
  };
}
