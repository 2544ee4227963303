import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { isOwnHost } from './packageAddresses';

const urls = { PACKAGE_URL: 'https://files.example/', HOST_URL: 'http://localhost:4000' };

test.each([
  ['https://files.example/app.apk', true],
  ['https://files.example.evil.test/app.apk', false],
  ['https://files.example@evil.test/app.apk', false],
  ['http://files.example/app.apk', false],
  ['http://localhost:4000/app.apk', false],
  ['/app.apk', false],
])('a production build accepts a package from %s: %s', (address, isAccepted) => {
  TorvexPlatform.initialize({ urls: { ...urls, IS_PROD_ENV: true } as never });
  expect(isOwnHost(address)).toBe(isAccepted);
});

test('the local server does not need HTTPS', () => {
  TorvexPlatform.initialize({ urls: { ...urls, IS_PROD_ENV: false } as never });
  expect(isOwnHost('http://localhost:4000/app.apk')).toBe(true);
});
