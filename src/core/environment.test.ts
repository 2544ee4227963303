/**
 * Checks which edition, addresses and store rules follow from the settings of a build, and which
 * settings are refused. The module under test works these out while it loads, so each test loads a
 * new copy through `builtWith` and inspects its exports. `HOSTS` supplies the addresses, so that a
 * test only adds the settings it is about.
 */
const HOSTS = {
  EXPO_PUBLIC_BASE_URL: 'https://api.test/',
  EXPO_PUBLIC_S3_URL: 'https://files.test/',
  EXPO_PUBLIC_SOCKET_HOST: 'wss://sockets.test',
  EXPO_PUBLIC_HOST_URL: 'https://www.test',
  EXPO_PUBLIC_FREE_HOST_URL: 'https://free.test',
};
const originalEnv = process.env;

/** Loads the module as a build with these settings would. */
function builtWith(settings: Record<string, string>): typeof import('./environment') {
  // Without this, `require` would return the copy cached by an earlier test, with that test's
  // settings.
  jest.resetModules();
  // A new object leaves the original untouched, so `afterAll` can simply put it back. The test's
  // settings come last and win over those of the machine.
  process.env = { ...originalEnv, ...settings };
  return require('./environment');
}
afterAll(() => {
  process.env = originalEnv;
});

test.each(['', 'null'])('a build whose environment name is %j is the cash edition on live servers', (name) => {
  const app = builtWith({ ...HOSTS, EXPO_PUBLIC_APP_ENV: name });
  expect(app.Config).toMatchObject({ IS_FREE_APP: false, BUNDLE_VERSION: '43', WS_URL: 'wss://sockets.test/v2/lobby' });
  expect([app.appType(), app.appTypeId(), app.FRAUD_ENV]).toEqual(['dazo_ziru', 12, 'prod']);
  expect(app.TERMS_CONDITIONS_URL).toBe('https://www.test/app/terms-and-conditions/');
});

test('the free edition has its own type, bundle version and terms', () => {
  const app = builtWith({ ...HOSTS, EXPO_PUBLIC_APP_ENV: 'FREE_STAGE' });
  expect(app.Config).toMatchObject({
    SENTRY_ENV: 'FREE_DEV',
    BUNDLE_VERSION: '34',
    WS_URL: 'wss://sockets.test/lobby',
  });
  expect([app.appType(), app.appTypeId(), app.FRAUD_ENV, app.isProdEnv]).toEqual(['veze_zodevoriv', 13, 'dev', false]);
  expect(app.PRIVACY_POLICY_URL).toBe('https://free.test/privacy-policy/');
});

test.each([
  ['android', true],
  ['ios', false],
])(
  'with the setting for the Play Store, the cash edition on %s follows the rules of that store: %s',
  (system, expected) => {
    // Has to come before `builtWith`, which loads the module. `doMock` isn't hoisted, so its
    // factory can use `system`, and the mock survives `resetModules`.
    jest.doMock('@/device/system', () => ({ system }));
    const settings = { ...HOSTS, EXPO_PUBLIC_APP_ENV: 'PRIMARY_PROD', EXPO_PUBLIC_IS_PLAYSTORE_APP: 'true' };
    expect(builtWith(settings).IS_PLAYSTORE_APP).toBe(expected);
    jest.dontMock('@/device/system');
  },
);

test('a phone build without server addresses and a build with an unknown environment name are rejected', () => {
  // The addresses are empty, not left out: a missing key would keep any value that the machine's
  // own environment has.
  expect(() => builtWith({ EXPO_PUBLIC_BASE_URL: '', EXPO_PUBLIC_SOCKET_HOST: '' })).toThrow('must be set');
  expect(() => builtWith({ ...HOSTS, EXPO_PUBLIC_APP_ENV: 'STAGE' })).toThrow('must be one of');
});
