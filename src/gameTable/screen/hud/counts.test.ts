import { countDuration, countedScore } from './countScore';
import { clockMarks } from './gameTimerMarks';

test('a score keeps pace with the walk and ends exactly', () => {
  const shownAt = (from: number, to: number, dieRoll: number, times: number[]) =>
    times.map((ms) => countedScore(from, to, ms, countDuration(from, to, dieRoll)));
  expect(shownAt(10, 15, 5, [0, 200, 799, 1000, 5000])).toEqual([10, 11, 13, 15, 15]);
  expect(shownAt(40, 20, 4, [55, 1099, 1100])).toEqual([39, 21, 20]);
  expect(shownAt(3, 9, 0, [0])).toEqual([9]);
});

test.each([
  ['the last minute begins', 62, 61, { isLastMinute: true, isNew: true }],
  ['it began in the background', 90, 40, { isLastMinute: true, isNew: true }],
  ['it had begun before the table opened', undefined, 40, { isLastMinute: true, isNew: false }],
  ['it goes on', 61, 60, { isLastMinute: true, isNew: false }],
  ['half of the match is over', 121, 120, { isLastMinute: false, isNew: true }],
  ['nothing special', 200, 199, { isLastMinute: false, isNew: false }],
])('%s', (_, before, secondsLeft, marks) => expect(clockMarks(before, secondsLeft, 240)).toEqual(marks));
