import { getAllAmountFromConfig, incrementFor } from './suggestedAmounts';

test.each([
  [0, 10],
  [200, 100],
  [899, 100],
  [9999, 1000],
  [100_000, 5000],
])('%d is raised by %d', (amount, step) => expect(incrementFor(amount)).toBe(step));

const usual = { range: [200, 900] as [number, number], multiple: 100, secondLastDelta: 200 };

test.each([
  [250, { ...usual, lastValue: 2000 }, [250, 300, 500, 2000]],
  [300, { ...usual, lastValue: 2000 }, [300, 400, 600, 2000]],
  [250, { ...usual, lastValue: 500 }, [250, 300, 500]],
  [450, { ...usual, multiple: null, secondLastDelta: null, lastValue: [600, 800] }, [450, 600, 800]],
  [900, { ...usual, lastValue: 2000 }, undefined],
  [0, { ...usual, range: [0, 900] as [number, number], lastValue: 2000 }, undefined],
])('suggests amounts for %d', (amount, range, expected) => {
  expect(getAllAmountFromConfig(amount, [range])).toEqual(expected);
});
