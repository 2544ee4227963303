import type { PackOfferRange } from '../records';
import { highlightedIndex, packCards, worthOf } from './packCards';

const NO_BENEFITS = { bonuspercentage: 0, maxbonus: 0, ICPercentage: 0, maxIC: 0 };
// IC is instant cash. Both ranges contain 200.
const ranges: PackOfferRange[] = [
  { ...NO_BENEFITS, range: [25, 200], ICPercentage: 10, maxIC: 50 },
  { ...NO_BENEFITS, range: [200, 1_000], ICPercentage: 10, maxIC: 50, bonuspercentage: 5, maxbonus: 25 },
];

test('a card shows the amount plus its benefits: rounded down, capped, and by the first range that matches', () => {
  const cards = packCards([5, 105, 200, 250, 900, 5_000], ranges);
  expect(cards.map((card) => [card.amount, worthOf(card)])).toEqual([
    [105, 115],
    [200, 220],
    [250, 287],
    [900, 975],
  ]);
});

const MAX_AMOUNT = 50_000;

test.each([
  ['', 1, 'it has the badge "For you"'],
  ['200', 1, 'it has this amount'],
  ['201', -1, 'no card has this amount'],
  [String(MAX_AMOUNT + 1), 0, 'the first card then offers the maximum'],
])('with "%s" in the field, the index of the highlighted card is %d: %s', (amount, index) => {
  expect(highlightedIndex(packCards([100, 200, 250], ranges), amount, MAX_AMOUNT)).toBe(index);
});
