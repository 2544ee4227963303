import type { deviceInfo } from './deviceInfo';

/** Returns the versions that phones and browsers report in a build with this series. */
function versionsOf(versionSeries: string) {
  jest.resetModules();
  jest.doMock('./versionSeries', () => ({ versionSeries }));
  Object.assign(globalThis, { document: { lastModified: '01/31/2027 18:30:00' }, navigator: {} });
  const inBrowser = require('./deviceInfo.web') as { deviceInfo: typeof deviceInfo };
  return { phone: require('../app.config').version, browser: inBrowser.deviceInfo().versionName };
}

test('the second release of a day has a higher version than the first, on phones and in browsers', () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 31) });
  expect(versionsOf('1.0')).toEqual({ phone: '1.0.270131', browser: '1.0.270131' });
  expect(versionsOf('1.1')).toEqual({ phone: '1.1.270131', browser: '1.1.270131' });
});
