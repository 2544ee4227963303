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
  [250, { ...ROW, lastValue: 2000 }, [250, 300, 500, 2000]],
  [300, { ...ROW, lastValue: 2000 }, [300, 400, 600, 2000]],
  [250, { ...ROW, lastValue: 500 }, [250, 300, 500]],
  [450, { ...ROW, multiple: null, secondLastDelta: null, lastValue: [600, 800] }, [450, 600, 800]],
  [900, { ...ROW, lastValue: 2000 }, undefined],
  [0, { ...ROW, range: [0, 900] as [number, number], lastValue: 2000 }, undefined],
])('for %d and the row %j, suggests %j', (amount, row, expected) => {
  expect(getAllAmountFromConfig(amount, [row])).toEqual(expected);
});
