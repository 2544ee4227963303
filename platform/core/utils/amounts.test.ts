import {
  getCommaSeparatedNumber,
  getFormattedAmount,
  getFormattedRupeeAmount,
  getSignedCommaSeparatedNumber,
  typedAmount,
} from './amounts';

test.each([
  [999, '999'],
  [1000, '1,000'],
  [100000, '1,00,000'],
  [1234567, '12,34,567'],
  [1234567.891, '12,34,567.891'],
  [1234567890, '123,45,67,890'],
  ['.5', '0.5'],
  ['12.', '12.0'],
  [undefined, ''],
])('%s is formatted as %s', (amount, text) => {
  expect(getFormattedRupeeAmount(amount, 'COMMA_SEPARATED_NUMBERS')).toBe(text);
  // This format is not supported.
  expect(getFormattedRupeeAmount(amount, 'NUMBER_TO_WORDS')).toBe('');
});

test.each([
  ['', ''],
  ['0120', '120'],
  ['120.', '120.'],
  ['120.5', '120.5'],
  ['₹ 1,200.50', '1200.50'],
  ['1,200.00', '1200'],
  ...['-5', '+5', '1e3', '0x64', '4.999', '.5', '1.200,50', '1234567890', 'abc'].map((text) => [text, undefined]),
])('typedAmount turns the text %j into %j', (text, amount) => {
  expect(typedAmount(String(text))).toBe(amount);
});

test('formats rupees with a currency symbol and a sign', () => {
  expect([100_000, 1_234_567, -1_500].map((amount) => getCommaSeparatedNumber(amount))).toEqual([
    '₹1,00,000',
    '₹12,34,567',
    '₹1,500',
  ]);
  expect([1_500, -250_000, 0].map((amount) => getSignedCommaSeparatedNumber(amount))).toEqual([
    '+ ₹1,500',
    '- ₹2,50,000',
    ' ₹0',
  ]);
  expect(getSignedCommaSeparatedNumber(-5, false)).toBe('-5');
  expect([12.5, 'x', null].map(getFormattedAmount)).toEqual(['12.50', '0.00', '0.00']);
});
