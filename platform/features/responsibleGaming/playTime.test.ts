import { forgetUser } from '@/platform/core/session/atLogout';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { changeRecord } from './changeRecord';
import { checkTimeLimitReached, setIsDailyLimitReachedPopUpShown, timerEnds, timerStarts } from './playTime';

const MINUTE_MS = 60_000;
const at = (day: number, hour: number, minute = 0) => new Date(2026, 0, day, hour, minute).getTime();

beforeEach(() => jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

const store = (timeLimit: object) => AsyncStorageProvider.setResponsibleGamingData({ timeLimit });
const stored = async () => (await AsyncStorageProvider.getResponsibleGamingData())?.timeLimit;

test.each([
  ['the same day', at(5, 10), timerEnds, { totalPlayTime: 40 * MINUTE_MS, isDailyLimitReachedPopUpShown: true }],
  ['over midnight', at(4, 23), timerEnds, { totalPlayTime: 630 * MINUTE_MS, isDailyLimitReachedPopUpShown: false }],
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

test('the time limit is told of once it is passed, until the player confirms it, and anew on the next day', async () => {
  await store({ limit: 2, lastTimeStamp: at(5, 10), totalPlayTime: 60 * MINUTE_MS });
  jest.setSystemTime(at(5, 11));
  expect(await checkTimeLimitReached()).toBeUndefined();
  jest.setSystemTime(at(5, 11) + 1);
  expect(await checkTimeLimitReached()).toBe(2);
  expect(await checkTimeLimitReached()).toBe(2);
  await setIsDailyLimitReachedPopUpShown();
  expect(await checkTimeLimitReached()).toBeUndefined();
  // The app has stayed open over midnight.
  jest.setSystemTime(at(6, 1));
  expect(await checkTimeLimitReached()).toBeUndefined();
  jest.setSystemTime(at(6, 3));
  expect(await checkTimeLimitReached()).toBe(2);
});

test('a change that was asked for before a logout does not bring the record back', async () => {
  await store({ limit: 2 });
  const change = changeRecord((data) => ({ ...data, timeLimit: { limit: 4 } }));
  await forgetUser(() => {});
  expect(await change).toBe(false);
  expect(await stored()).toBeUndefined();
});
