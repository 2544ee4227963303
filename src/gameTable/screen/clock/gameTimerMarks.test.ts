import { clockMarks } from './gameTimerMarks';

test.each([
  ['the last minute begins', 62, 61, { isLastMinute: true, isNew: true }],
  ['the last minute has begun in the background', 90, 40, { isLastMinute: true, isNew: true }],
  ['the last minute had begun before the table opened', undefined, 40, { isLastMinute: true, isNew: false }],
  ['the last minute goes on', 61, 60, { isLastMinute: true, isNew: false }],
  ['half of the match is over', 121, 120, { isLastMinute: false, isNew: true }],
  ['no mark is passed', 200, 199, { isLastMinute: false, isNew: false }],
])('marks when %s', (_, before, secondsLeft, marks) => expect(clockMarks(before, secondsLeft, 240)).toEqual(marks));
