import { AsyncStorageProvider } from '@/platform/core/storage';
import { timerEnds, timerStarts } from './playTime';

const MINUTE_MS = 60_000;
const at = (day: number, hour: number, minute = 0) => new Date(2026, 0, day, hour, minute).getTime();

beforeEach(() => jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

const store = (timeLimit: object) => AsyncStorageProvider.setResponsibleGamingData({ timeLimit });
const stored = async () => (await AsyncStorageProvider.getResponsibleGamingData())?.timeLimit;

test.each([
  ['the same day', at(5, 10), timerEnds, { totalPlayTime: 40 * MINUTE_MS }],
  ['over midnight', at(4, 23), timerEnds, { totalPlayTime: (10 * 60 + 30) * MINUTE_MS }],
  ['a start on the same day', at(5, 10), timerStarts, { totalPlayTime: 10 * MINUTE_MS }],
  ['a start on a new day', at(4, 23), timerStarts, { totalPlayTime: 0, isDailyLimitReachedPopUpShown: false }],
])('play time: %s', async (_name, lastTimeStamp, change, expected) => {
  jest.setSystemTime(at(5, 10, 30));
  await store({ limit: 2, lastTimeStamp, totalPlayTime: 10 * MINUTE_MS, isDailyLimitReachedPopUpShown: true });
  await change();
  expect(await stored()).toMatchObject({ ...expected, lastTimeStamp: at(5, 10, 30) });
});

test('a quick switch to another app and back loses no time; without a limit nobody counts', async () => {
  jest.setSystemTime(at(5, 10, 30));
  await store({ limit: 2, lastTimeStamp: at(5, 10), totalPlayTime: 0 });
  await Promise.all([timerEnds(), timerStarts(), timerEnds()]);
  expect(await stored()).toMatchObject({ totalPlayTime: 30 * MINUTE_MS });

  await store({ limit: 0 });
  await timerStarts();
  expect(await stored()).toEqual({ limit: 0 });
});
