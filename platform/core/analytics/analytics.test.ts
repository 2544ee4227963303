import { TorvexPlatform } from '../registry/TorvexPlatform';

const post = jest.fn();
process.env.EXPO_PUBLIC_EVENTS_URL = 'https://events.test/';

// Loaded after the address is set, which they read once.
const { initializeMixpanel, identifyUser, removeGenericProperties, resetUserProperties, trackAnalyticsEvent } =
  require('./trackAnalyticsEvent') as typeof import('./trackAnalyticsEvent');
const { sendCTEvent } = require('./sendCTEvent') as typeof import('./sendCTEvent');
const { FirebaseAnalyticsProvider } =
  require('./FirebaseAnalyticsProvider') as typeof import('./FirebaseAnalyticsProvider');

beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = post.mockReset().mockResolvedValue({ status: 204 });
});

async function received() {
  await jest.advanceTimersByTimeAsync(1_000);
  return post.mock.calls.flatMap(([, { body }]) => JSON.parse(body));
}

test('kept properties go with later events until they are removed; a logout forgets the user', async () => {
  trackAnalyticsEvent('GLOBAL', 'MPF_TOO_EARLY');
  initializeMixpanel('old', 'dazo_ziru');
  initializeMixpanel('stage', 'dazo_ziru');
  identifyUser('7');
  trackAnalyticsEvent('CASUAL', 'MPF_FIRST', { step: 1 }, true, { battleId: 'b1', entryFee: 10 });
  trackAnalyticsEvent('CASUAL', 'MPF_SECOND');
  removeGenericProperties(['battleId']);
  resetUserProperties();
  trackAnalyticsEvent('CASUAL', 'MPF_THIRD');
  const events = await received();
  expect(post).toHaveBeenCalledTimes(1);
  const common = { category: 'CASUAL', project: 'stage', appType: 'dazo_ziru' };
  const user = { ...common, userId: '7', battleId: 'b1', entryFee: 10 };
  expect(events).toEqual([
    { service: 'analytics', name: 'MPF_FIRST', properties: { ...user, step: 1 } },
    { service: 'analytics', name: 'MPF_SECOND', properties: user },
    { service: 'analytics', name: 'MPF_THIRD', properties: common },
  ]);
});

test('what could not be sent goes with the next batch, and no secret ever does', async () => {
  TorvexPlatform.initialize({});
  post.mockRejectedValueOnce(new TypeError('offline'));
  sendCTEvent('CT_OTP_ENTERED', { otp: '1234', url: '/lobby?connect.sid=s3cret', deviceType: 'toaster' });
  await received();
  post.mockClear();
  sendCTEvent('CT_LOGIN_SUCCESS');
  expect(await received()).toMatchObject([
    { name: 'CT_OTP_ENTERED', properties: { otp: '…', url: '/lobby?connect.sid=…', deviceType: 'android' } },
    { name: 'CT_LOGIN_SUCCESS' },
  ]);
});

test.each([
  ['  ', undefined, 'eventName'],
  ['signup_success', [] as never, 'Unexpected Format'],
])('a conversion named %j with %j is refused', (name, payload, reason) => {
  expect(() => FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(name, payload)).toThrow(reason);
});
