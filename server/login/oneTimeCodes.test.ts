/*
 * Tests the codes without a server, on a clock that is a plain variable, so that hours pass by
 * assignment.
 */
import { OneTimeCodes } from './oneTimeCodes';

const MINUTE_MS = 60_000;
const MOBILE = '9876543210';

test('a code that is requested again stays the same, with the tries that are left, until it expires', () => {
  let now = 0;
  // With nine digits, a new code is practically never equal to the old one by chance.
  const codes = new OneTimeCodes({ now: () => now }, { canRepeat: true, digits: 9 });
  const first = codes.request(MOBILE);
  expect(codes.check(MOBILE, '')).toEqual({ state: 'wrong', triesLeft: 2 });
  now = 4 * MINUTE_MS;
  expect(codes.request(MOBILE)).toEqual(first);
  expect(codes.check(MOBILE, '')).toEqual({ state: 'wrong', triesLeft: 1 });
  // The repeat at 4 minutes extended the code to 9, and at exactly that time it has expired.
  now = 9 * MINUTE_MS;
  expect(codes.request(MOBILE)).not.toEqual(first);
});

test('the wait for more codes grows up to a day after wrong tries, but not after unused codes or a correct one', () => {
  let now = 0;
  const codes = new OneTimeCodes({ now: () => now });
  /** Requests codes until they are refused, and returns for how many minutes. */
  const waitAfter = (tryCode: (code: string) => void) => {
    for (;;) {
      const request = codes.request(MOBILE);
      if (request.state === 'tooOften') {
        now += request.waitMs;
        return request.waitMs / MINUTE_MS;
      }
      tryCode(request.code);
    }
  };
  const ignore = () => {};
  const guess = () => void codes.check(MOBILE, '');
  // The counts of wrongly tried codes are 0, 0, 5, 10, 15 and 15: ignored codes leave the wait as
  // it is.
  expect([ignore, ignore, guess, guess, guess, ignore].map(waitAfter)).toEqual([10, 10, 10, 20, 40, 40]);
  for (let round = 0; round < 6; round++) waitAfter(guess);
  // After 50 wrong codes the doubling would give 5120 minutes, so the limit of a day applies.
  expect(waitAfter(guess)).toBe(24 * 60);
  const request = codes.request(MOBILE);
  if (request.state === 'sent') codes.check(MOBILE, request.code);
  expect(waitAfter(ignore)).toBe(10);
});
