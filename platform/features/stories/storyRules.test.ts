import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';

jest.mock('@/platform/core/remoteConfig/getConfig');
jest.mock('@/platform/core/store/platformState');

/** Visible to new players, from 25 to 30 December. The tests run on 26 December. */
const TILE = {
  activeSegments: ['NEW'],
  timings: { startDate: '25/12/2024', startTime: '18:30:00', endDate: '31/12/2024', endTime: '00:00:00' },
};

/** Loads the rules again, as after a restart of the app. */
async function restartWith(tile: object, userSegment: string | null = 'NEW') {
  jest.resetModules();
  jest.mocked(getConfig).mockReturnValue({ enable: { lobby: true }, lobby: { ...TILE, ...tile } });
  jest.mocked(platformState).mockReturnValue({ authStore: { userSegment } } as never);
  // Without these, the reloaded rules would get new mocks and an empty storage.
  jest.doMock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig }));
  jest.doMock('@/platform/core/store/platformState', () => ({ platformState }));
  jest.doMock('@/platform/core/storage', () => ({ AsyncStorageProvider }));
  return require('./storyRules') as typeof import('./storyRules');
}

beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 11, 26, 0, 0, 5) }));
afterEach(() => jest.useRealTimers());

test.each([
  ['the right segment, within its dates', {}, 'NEW', true],
  ['another segment', {}, 'REGULAR', false],
  ['no segment, but visible to all', { visibleToAll: 'true' }, null, true],
  ['no dates', { timings: undefined }, 'NEW', false],
  [
    'a start at this second',
    { timings: { ...TILE.timings, startDate: '26/12/2024', startTime: '00:00:05' } },
    'NEW',
    true,
  ],
  ['an end at this second', { timings: { ...TILE.timings, endDate: '26/12/2024', endTime: '00:00:05' } }, 'NEW', false],
  ['a limit of 0 closings', { maxViewPerSession: 0 }, 'NEW', false],
])('decides whether to show a tile with %s', async (_what, tile, segment, isShown) => {
  expect(await (await restartWith(tile, segment)).canTileBeDisplayed('lobby')).toBe(isShown);
});

test('a closed tile stays hidden until a restart, and then too if it was closed as often as allowed', async () => {
  const closableTwice = { maxViewPerSession: 2 };
  for (const isShownAfterRestart of [true, false]) {
    const rules = await restartWith(closableTwice);
    expect(await rules.canTileBeDisplayed('lobby')).toBe(true);
    rules.markClosedInSession('lobby');
    expect(await rules.canTileBeDisplayed('lobby')).toBe(false);
    // Wait until the number of closings is stored.
    await jest.advanceTimersByTimeAsync(10);
    expect(await (await restartWith(closableTwice)).canTileBeDisplayed('lobby')).toBe(isShownAfterRestart);
  }
});
