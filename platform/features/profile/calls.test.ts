import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getCasualGameSummary } from './calls';

TorvexPlatform.initialize({ urls: { BASE_URL: 'http://server/' } as never });

const GAMES = { Casual: { battle: 3, winning: '18.5' }, 'Battles of 4 min': { battle: 3 } };

test.each([
  ['the games alone', GAMES, { ...GAMES, Casual: { battle: 3, winning: 18.5 } }],
  ['what any reply may hold', { headers: { walletSwitch: true }, Casual: { battle: 3 } }, { Casual: { battle: 3 } }],
  ['a refusal', { status: { success: false, errors: [{ message: 'Not now' }] } }, undefined],
  ['a web page', '<html></html>', undefined],
])('the figures of a game, out of %s', async (_what, data, figures) => {
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
  expect(await getCasualGameSummary()).toEqual(figures);
});
