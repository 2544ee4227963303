import { openURL } from 'expo-linking';
import { isAllowedLink, openLink } from './links';

jest.mock('./system', () => ({ inBrowser: true }));
let mockIsPhone = true;
jest.mock('./keyboard', () => ({ hasScreenKeyboard: () => mockIsPhone }));
jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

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

test.each([
  ['a browser', true],
  ['an app', false],
])('in %s a double tap opens a link once, and a later tap opens it again', async (_where, inBrowser) => {
  jest.requireMock('./system').inBrowser = inBrowser;
  const open = inBrowser ? jest.fn() : openURL;
  Object.assign(globalThis, { window: { open } });
  const url = `https://example.com/${inBrowser}`;
  const now = Date.now();
  for (const [afterMs, expectedCount] of [
    [0, 1],
    [300, 1],
    [1_500, 2],
  ] as const) {
    jest.spyOn(Date, 'now').mockReturnValue(now + afterMs);
    expect(await openLink(url)).toBe(true);
    expect(open).toHaveBeenCalledTimes(expectedCount);
  }
});

test.each<[string, { isPhone: boolean; hasLeft: boolean; inFirefox?: boolean }]>([
  ["opens the mail app in a phone's browser, without a tab", { isPhone: true, hasLeft: true }],
  ["reports that no app has opened in a phone's browser", { isPhone: true, hasLeft: false }],
  ['does not replace the page on a computer, whose mail service may be a web page', { isPhone: false, hasLeft: true }],
  [
    'reports that nothing has opened on a computer, where the new tab closes at once',
    { isPhone: false, hasLeft: false },
  ],
  ['leaves no empty tab in Firefox on a computer', { isPhone: false, hasLeft: true, inFirefox: true }],
])('a mail link %s', async (_result, { isPhone, hasLeft, inFirefox = false }) => {
  jest.useFakeTimers();
  jest.requireMock('./system').inBrowser = true;
  const page = Object.assign(new EventTarget(), { open: jest.fn(), location: { href: '' } });
  const append = jest.fn();
  const document = { hasFocus: () => !hasLeft, createElement: () => ({}), body: { append } };
  Object.assign(globalThis, { window: page, document, navigator: { userAgent: inFirefox ? 'Firefox/153.0' : '' } });
  mockIsPhone = isPhone;
  const url = `mailto:${isPhone}.${hasLeft}.${inFirefox}@example.com`;
  const isOpened = openLink(url);
  // On a computer, the new tab takes the focus, if only for a moment.
  if (hasLeft || !isPhone) page.dispatchEvent(new Event('blur'));
  jest.runAllTimers();
  expect(await isOpened).toBe(hasLeft);
  expect(page.location.href).toBe(isPhone ? url : '');
  expect(page.open).toHaveBeenCalledTimes(isPhone || inFirefox ? 0 : 1);
  expect(append.mock.calls).toEqual(inFirefox ? [[{ hidden: true, src: url }]] : []);
});
