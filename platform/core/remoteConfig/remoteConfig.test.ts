import type { AxiosResponse } from 'axios';
import { preferences } from '@/device/storage';
import * as analytics from '../analytics/trackAnalyticsEvent';
import { http } from '../http/http';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { getConfig } from './getConfig';
import { handleSilentPush } from './handleSilentPush';
import { initializeConfigVantor, refreshConfigVantor } from './initializeConfigVantor';

const events = jest.spyOn(analytics, 'trackAnalyticsEvent');
const eventNames = () => events.mock.calls.map(([, event]) => event);
const requests: { url?: string; withCredentials?: boolean }[] = [];

/** Sets the responses of the configuration service (`api`) and the file host. One without a response is unreachable. */
function serve(answers: { api?: unknown; files?: unknown }) {
  http.defaults.adapter = async (config) => {
    requests.push({ url: config.url, withCredentials: config.withCredentials });
    const data = config.url?.startsWith('https://api/') ? answers.api : answers.files;
    if (data === undefined) throw new Error('Network Error');
    return { data, status: 200, config, headers: {}, statusText: '' } satisfies AxiosResponse;
  };
}
const serviceReply = (data: unknown) => ({ status: { success: true }, data: { data } });

const launch = () =>
  initializeConfigVantor({ a: { from: 'app', only: 'app' }, b: { from: 'app' }, c: { from: 'app' } });

beforeEach(async () => {
  await preferences.clear();
  requests.length = 0;
  events.mockClear();
  TorvexPlatform.initialize({
    appType: 'CASUAL',
    appTypeMapping: { 'any.app': { appType: 'dazo_ziru', appTypeId: 12 } },
    urls: { BASE_URL: 'https://api/', S3_URL: 'https://files/' } as never,
  });
});

test('one request without cookies fetches all records, and each replaces the previous one completely', async () => {
  serve({
    api: serviceReply({ a: { fetched: true, configData: { from: 'service' } }, b: { fetched: false } }),
    files: {},
  });
  await launch();
  expect(requests[0]).toEqual({
    url: 'https://api/api/config-vantor/v1/vevo/dazo_ziru/a,b,c',
    withCredentials: false,
  });
  expect([getConfig('a'), getConfig('b'), getConfig('none')]).toEqual([
    { from: 'service' },
    { from: 'app' },
    undefined,
  ]);
});

test('with both sources unreachable, cached records are used, then built-in ones; a damaged one is removed', async () => {
  await preferences.setMany([
    ['config_vantor_a', '{"from":"cache"}'],
    ['config_vantor_b', '{"from":'],
    ['config_vantor_c', 'null'],
  ]);
  serve({});
  await launch();
  expect(['a', 'b', 'c'].map((name) => getConfig<{ from: string }>(name)?.from)).toEqual(['cache', 'app', 'app']);
  expect(await preferences.get('config_vantor_b')).toBeNull();
  expect(eventNames()).toEqual([
    'MPF_CONFIG_VANTOR_ASYNC_FETCH_FAILURE',
    'MPF_CONFIG_VANTOR_API_FAILURE',
    'MPF_REMOTE_CONFIG_INIT_FAILURE',
  ]);
  expect(events.mock.lastCall?.[2]).toEqual({ error: '"Could not initialize remote config"' });
});

test('the configuration file can switch the service off during the same launch', async () => {
  const api = serviceReply({ a: { fetched: true, configData: { from: 'service' } } });
  serve({ api, files: { app_config: { isConfigVantorEnabled: false }, a: { from: 'file' } } });
  await launch();
  expect(getConfig('a')).toEqual({ from: 'file' });
});

test('after a launch without a connection, both sources can be fetched again', async () => {
  serve({});
  expect(await launch()).toBe(false);
  const api = serviceReply({ a: { fetched: true, configData: { from: 'service' } } });
  serve({ api, files: { app_config: { isConfigVantorEnabled: false }, a: { from: 'file' } } });
  expect(await refreshConfigVantor()).toBe(true);
  expect(getConfig('a')).toEqual({ from: 'file' });
});

test('after a push message, the configuration file can switch the service off from the next launch', async () => {
  const api = serviceReply({ a: { fetched: true, configData: { from: 'service' } } });
  serve({ api, files: {} });
  await launch();
  serve({ api, files: { app_config: { isConfigVantorEnabled: false }, a: { from: 'file' } } });
  handleSilentPush({ type: 'other' });
  handleSilentPush({ type: 'remoteConfig' });
  // Wait until the file has been stored.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getConfig('a')).toEqual({ from: 'service' });
  await launch();
  expect([getConfig('a'), getConfig('b')]).toEqual([{ from: 'file' }, { from: 'app' }]);
});

test('if the configuration file is unreachable, its last records are used', async () => {
  const records = { app_config: { isConfigVantorEnabled: false }, a: { from: 'last file' } };
  await preferences.set('remote_config', JSON.stringify({ fetchedAt: 0, records }));
  serve({});
  await launch();
  expect(getConfig('a')).toEqual({ from: 'last file' });
});

test.each(['service', 'file'])(
  'values from the %s are converted to the type of the built-in ones, or ignored if they cannot be',
  async (source) => {
    const builtIn = {
      isOn: true,
      most: 50,
      title: 'T',
      steps: ['a'],
      rows: [{ id: 1 }],
      inner: { isOn: true },
      open: null,
    };
    const record = {
      // Can be converted.
      isOn: 'false',
      most: '70',
      title: 5,
      // Partly or completely invalid.
      steps: 'b',
      inner: { isOn: 'off', more: 'x' },
      rows: [null, 'c', { id: 'd' }],
      // Always valid, because the built-in record has no value to compare with.
      open: 'now',
      other: {},
    };
    const isFromFile = source === 'file';
    serve({
      api: serviceReply({ a: { fetched: true, configData: record } }),
      files: isFromFile ? { app_config: { isConfigVantorEnabled: false }, a: record, b: 'none' } : {},
    });
    await initializeConfigVantor({ a: builtIn, b: { isOn: true } });
    expect(getConfig('a')).toEqual({
      isOn: false,
      most: 70,
      title: '5',
      inner: { more: 'x' },
      open: 'now',
      other: {},
      rows: [{ id: 'd' }],
    });
    expect(getConfig('b')).toEqual({ isOn: true });
  },
);
