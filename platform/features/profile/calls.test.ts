/*
 * Tests how the profile's summaries are read from server responses, with a fake HTTP adapter that
 * returns the same body for each request until `answer` is called again.
 */
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getCasualGameSummary, getTotalGameSummary } from './calls';

TorvexPlatform.initialize({ urls: { BASE_URL: 'http://server/' } as never });

/** The totals of the whole game, and of one of its variants. */
const GAMES = { Casual: { battle: 3, winning: '18.5' }, 'Battles of 4 min': { battle: 3 } };

function answer(data: unknown) {
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
}

// Numbers may arrive as strings: '18.5' is read as 18.5. The refusal and the web page also come
// with HTTP status 200, so they must be recognised by their bodies.
test.each([
  ['a response with only the totals', GAMES, { ...GAMES, Casual: { battle: 3, winning: 18.5 } }],
  [
    'a response with `headers`, which is not the name of a game',
    { headers: { walletSwitch: true }, Casual: { battle: 3 } },
    { Casual: { battle: 3 } },
  ],
  ['a refusal', { status: { success: false, errors: [{ message: 'Not now' }] } }, undefined],
  ['a web page', '<html></html>', undefined],
])('reads the totals of a game from %s', async (_what, data, totals) => {
  answer(data);
  expect(await getCasualGameSummary()).toEqual(totals);
});

test('a section with null values is read as zeros, an empty one is left out', async () => {
  const userSummary = {
    Referrals: { count: null, earning: null },
    Mission: { claimed: '2' },
    Cashback: {},
    Vellion: null,
  };
  // The empty `Casual` stays empty, since only the sections of `userSummary` are filled with
  // zeros. An empty `totalSummary` still counts as received; without it the whole result would be
  // undefined.
  answer({ userSummary, gameSummary: { Casual: {} }, totalSummary: {} });
  expect(await getTotalGameSummary()).toEqual({
    userSummary: { Referrals: { count: 0, earning: 0 }, Mission: { claimed: 2, earnings: 0, unclaimed: 0 } },
    gameSummary: { Casual: {} },
    totalSummary: {},
  });
});
