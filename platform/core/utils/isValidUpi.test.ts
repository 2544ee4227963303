import { isValidUpi } from './isValidUpi';

test.each([
  ['asha.r-1@okbank', true],
  ['asha@kotak811', true],
  ['asha@pz', true],
  ['ab@okbank', false],
  ['asha@1ok', false],
  ['asha@ok@bank', false],
  ['asha r@okbank', false],
  ['asha@okbank\n', false],
])('whether %j is a valid UPI id: %s', (text, isValid) => {
  expect(isValidUpi(text)).toBe(isValid);
});
