import { clockMarks } from './gameTimerMarks';

test.each([
  ['the last minute begins', 62, 61, { isLastMinute: true, isMarkReached: true }],
  ['the last minute has begun in the background', 90, 40, { isLastMinute: true, isMarkReached: true }],
  ['the last minute had begun before the table opened', undefined, 40, { isLastMinute: true, isMarkReached: false }],
  ['the last minute goes on', 61, 60, { isLastMinute: true, isMarkReached: false }],
  ['half of the match is over', 121, 120, { isLastMinute: false, isMarkReached: true }],
  ['no mark is passed', 200, 199, { isLastMinute: false, isMarkReached: false }],
])('the marks of a four-minute clock when %s', (_, previousSecondsLeft, secondsLeft, marks) =>
  expect(clockMarks(previousSecondsLeft, secondsLeft, 4 * 60)).toEqual(marks),
);
