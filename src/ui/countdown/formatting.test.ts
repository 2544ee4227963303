import { modifyToFormat } from './modifyToFormat';
import { priceSeparationWithComma } from './priceSeparationWithComma';

test.each([
  [100_000, false, '1,00,000'],
  [1234.5, true, '₹1,234.5'],
  [0, true, '₹0'],
  [-123_456_789, false, '-12,34,56,789'],
])('%d rupees', (amount, withRupee, text) => expect(priceSeparationWithComma(amount, withRupee)).toBe(text));

test.each([
  [undefined, '05:07 pm, 02 Mar 2024'],
  ['h:mm A', '5:07 PM'],
  ['DD MMM • hh:mm a', '02 Mar • 05:07 pm'],
])('a date as %s', (pattern, text) => {
  expect(modifyToFormat(new Date(2024, 2, 2, 17, 7), pattern)).toBe(text);
});
