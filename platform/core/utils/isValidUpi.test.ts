import { isValidUpi } from './isValidUpi';

test.each([
  ['asha.r-1@okbank', true],
  ['ab@okbank', false],
  ['asha@ok1', false],
  ['asha@ok@bank', false],
  ['asha r@okbank', false],
  ['asha@okbank\n', false],
])('whether %j is a valid UPI id: %s', (text, isValid) => {
  expect(isValidUpi(text)).toBe(isValid);
});
