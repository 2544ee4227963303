import { countDuration, countedScore } from './countScore';

// A pawn walks 200 ms per cell, and a captured pawn slides back in 300 ms.
test('a score counts at the pace of the walk and ends at the exact value', () => {
  const shownAt = (from: number, to: number, dieRoll: number, elapsedMs: number[]) =>
    elapsedMs.map((ms) => countedScore(from, to, ms, countDuration(from, to, dieRoll)));
  expect(shownAt(10, 15, 5, [0, 200, 799, 1000, 5000])).toEqual([10, 11, 13, 15, 15]);
  expect(shownAt(40, 20, 4, [55, 1099, 1100])).toEqual([39, 21, 20]);
  // No pawn walks, so the new score is shown immediately.
  expect(shownAt(3, 9, 0, [0])).toEqual([9]);
});
