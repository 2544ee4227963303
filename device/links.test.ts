import { isAllowedLink, openLink } from './links';

jest.mock('./system', () => ({ inBrowser: true }));

test.each([
  ['https://example.com/a?b=c', true],
  ['mailto:help@example.com', true],
  ['market://details?id=a.b', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['file:///data/secret', false],
  ['intent://scan/#Intent;end', false],
  ['not an address', false],
])('a link to %s may be opened: %s', (url, isAllowed) => {
  expect(isAllowedLink(url)).toBe(isAllowed);
});

test('a double tap opens one tab, and a later tap opens another', async () => {
  const open = jest.fn();
  Object.assign(globalThis, { window: { open } });
  const now = Date.now();
  for (const [afterMs, expectedTabs] of [
    [0, 1],
    [300, 1],
    [1_500, 2],
  ] as const) {
    jest.spyOn(Date, 'now').mockReturnValue(now + afterMs);
    await openLink('https://example.com');
    expect(open).toHaveBeenCalledTimes(expectedTabs);
  }
});
