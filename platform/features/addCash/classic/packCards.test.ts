import type { PackOfferRange } from '../records';
import { packCards, selectedCard, worthOf } from './packCards';

const NOTHING = { bonuspercentage: 0, maxbonus: 0, ICPercentage: 0, maxIC: 0 };
const ranges: PackOfferRange[] = [
  { ...NOTHING, range: [25, 200], ICPercentage: 10, maxIC: 50 },
  { ...NOTHING, range: [200, 1_000], ICPercentage: 10, maxIC: 50, bonuspercentage: 5, maxbonus: 25 },
];

test('cards show what an amount is worth: rounded down, capped, and by the first range that matches', () => {
  const cards = packCards([5, 105, 200, 250, 900, 5_000], ranges);
  expect(cards.map((card) => [card.amount, worthOf(card)])).toEqual([
    [105, 115],
    [200, 220],
    [250, 287],
    [900, 975],
  ]);
});

test.each([
  ['', 1],
  ['200', 1],
  ['201', -1],
  ['50001', 0],
])('with "%s" in the field card %d is selected', (amount, at) => {
  expect(selectedCard(packCards([100, 200, 250], ranges), amount, 50_000)).toBe(at);
});
