import { fitText } from './fitText';

test.each([
  ['text that fits is accepted', 'SBIN', 'SBIN0001234', 'SBIN0001234'],
  ['a digit typed into a full field is ignored', 'SBIN0001234', 'SBIN00019234', 'SBIN0001234'],
  ['a digit typed at the end of a full field is ignored', 'SBIN0001234', 'SBIN00012345', 'SBIN0001234'],
  ['a text that replaces another is cut off', 'SBIN0001234', 'HDFC0001234.', 'HDFC0001234'],
  ['a text pasted into an empty field is cut off', '', 'IFSC:SBIN0001234', 'IFSC:SBIN00'],
])('in a field for 11 characters, %s: "%s", changed to "%s", becomes "%s"', (_rule, previous, text, result) => {
  expect(fitText(text, 11, previous)).toBe(result);
});
