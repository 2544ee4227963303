import { parsePrize } from './parsePrize';

test.each([
  ['₹50 Cash', 50],
  ['₹1,000', 1000],
  ['5 Credits', '5 Credits'],
  ['₹ Cash', '₹ Cash'], // without digits, the amount must not be 0
])('reads the prize %j as %j', (text, prize) => expect(parsePrize(text)).toBe(prize));
