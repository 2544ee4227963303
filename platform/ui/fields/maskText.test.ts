import { maskText } from './maskText';

test.each([
  ['41111', '9999 9999', '4111 1'],
  ['4111', '9999 9999', '4111'],
  ['1226', '99/99', '12/26'],
  ['12/', '99/99', '12'],
  ['12/2699', '99/99', '12/26'],
  ['a1b2', '9999', '12'],
  ['', '99/99', ''],
])('%j formatted with the mask %j is %j', (text, mask, masked) => {
  expect(maskText(text, mask)).toBe(masked);
});
