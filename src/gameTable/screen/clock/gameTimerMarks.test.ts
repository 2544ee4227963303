import { clockMarks } from './gameTimerMarks';

test.each([
  ['the last minute begins', 62, 61, { isLastMinute: true, isNew: true }],
  ['it began in the background', 90, 40, { isLastMinute: true, isNew: true }],
  ['it had begun before the table opened', undefined, 40, { isLastMinute: true, isNew: false }],
  ['it goes on', 61, 60, { isLastMinute: true, isNew: false }],
  ['half of the match is over', 121, 120, { isLastMinute: false, isNew: true }],
  ['nothing special', 200, 199, { isLastMinute: false, isNew: false }],
])('%s', (_, before, secondsLeft, marks) => expect(clockMarks(before, secondsLeft, 240)).toEqual(marks));
