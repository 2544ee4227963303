import { formatDate, isIfscValid, isMinorAge, parseServerDate } from './identityRules';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 1, 28, 12) }));

test.each([
  ['18 today', '2008-02-28', false],
  ['18 tomorrow', '2008-02-29', true],
  ['a date that does not exist', '2020-02-30', false],
  ['no date', '', false],
])('whether a player is too young: %s', (_who, birthday, expected) => {
  expect(isMinorAge(parseServerDate(birthday))).toBe(expected);
});

test('a date is read as the same day in every time zone', () => {
  expect(formatDate(parseServerDate('2001-03-05') as Date)).toBe('05/03/2001');
});

test.each([
  ['four letters, a zero and six digits', 'ABCD0123456', true],
  ['small letters', 'abcd0123456', false],
  ['no zero after the letters', 'ABCD1123456', false],
  ['a digit too many', 'ABCD01234567', false],
])('whether an IFSC is valid: %s', (_case, text, expected) => expect(isIfscValid(text)).toBe(expected));
