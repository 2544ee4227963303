import { safeExternalUrl } from './safeExternalUrl';

test.each([
  ['/get-app/lobby', 'http://localhost:4000/get-app/lobby'],
  ['https://get.test/app', 'https://get.test/app'],
  ['market://details?id=com.test', 'market://details?id=com.test'],
  // Unsafe or invalid. The second gets the scheme of our own website, here "http:".
  ['http://get.test/app.apk', undefined],
  ['//get.test/app.apk', undefined],
  ['javascript:alert(1)', undefined],
  ['intent://x#Intent;end', undefined],
  ['https://', undefined],
])('the link %s leads to %s', (link, opened) => {
  expect(safeExternalUrl(link, 'http://localhost:4000')).toBe(opened);
});
