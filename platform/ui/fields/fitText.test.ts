import { fitText } from './fitText';

test.each([
  ['SBIN', 'SBIN0001234', 'SBIN0001234'],
  ['SBIN0001234', 'SBIN00019234', 'SBIN0001234'],
  ['SBIN0001234', 'SBIN00012345', 'SBIN0001234'],
  ['SBIN0001234', 'HDFC0001234.', 'HDFC0001234'],
  ['', 'IFSC:SBIN0001234', 'IFSC:SBIN00'],
])('in a field for 11 characters, changing "%s" to "%s" results in "%s"', (previous, text, result) => {
  expect(fitText(text, 11, previous)).toBe(result);
});
