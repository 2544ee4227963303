import { TorvexPlatform } from '../registry/TorvexPlatform';
import { getBrandName, stringFormatting } from './texts';

test.each([
  ['Win %s in %s', ['₹50', '2 days'], 'Win ₹50 in 2 days'],
  ['%s of %s', [1], '1 of %s'],
  // Values are inserted as they are, even if they look like placeholders.
  ['%s and %s', ['%s', '$&', 'c'], '%s and $&'],
  [undefined, ['a'], undefined],
])('%s filled with %j becomes %s', (text, values, filled) => {
  expect(stringFormatting(text, values)).toBe(filled);
});

test('replaces every placeholder for the brand', () => {
  TorvexPlatform.initialize({ appName: 'Zave Quorvane' });
  expect(getBrandName('%brandName: play %brandName')).toBe('Zave Quorvane: play Zave Quorvane');
});
