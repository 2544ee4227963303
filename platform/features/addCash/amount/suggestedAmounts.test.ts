import { getAllAmountFromConfig, incrementFor } from './suggestedAmounts';

test.each([
  [0, 10],
  [200, 100],
  [899, 100],
  [9999, 1000],
  [100_000, 5000],
])('the "+" button raises %d by %d', (amount, increment) => expect(incrementFor(amount)).toBe(increment));

const ROW = { range: [200, 900] as [number, number], multiple: 100, secondLastDelta: 200 };

test.each([
  ['the amount, the next 100, 200 more, and the last value', 250, { ...ROW, lastValue: 2000 }, [250, 300, 500, 2000]],
  ['the next 100 even for a multiple of 100', 300, { ...ROW, lastValue: 2000 }, [300, 400, 600, 2000]],
  ['no 200 more if that already reaches the last value', 250, { ...ROW, lastValue: 500 }, [250, 300, 500]],
  [
    'only the amount and the last values if the row has no steps',
    450,
    { ...ROW, multiple: null, secondLastDelta: null, lastValue: [600, 800] },
    [450, 600, 800],
  ],
  ['nothing at the upper end of the range', 900, { ...ROW, lastValue: 2000 }, undefined],
  ['nothing for 0', 0, { ...ROW, range: [0, 900] as [number, number], lastValue: 2000 }, undefined],
])('suggests %s', (_rule, amount, row, expected) => {
  expect(getAllAmountFromConfig(amount, [row])).toEqual(expected);
});
