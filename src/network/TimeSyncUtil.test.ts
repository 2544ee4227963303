import { TimeSyncUtil } from './TimeSyncUtil';

jest.mock('@/src/core/analytics/mixpanelEvent', () => ({ mixpanelEvent: jest.fn() }));

/** Simulates a ping that is sent when the device's clock shows 1000. All times are in ms. */
const ping = (roundTrip: number, serverIsAheadBy: number) =>
  TimeSyncUtil.syncClientTime(roundTrip, 1000, 1000 + Math.ceil(roundTrip / 2) + serverIsAheadBy);

test('the fastest exchange since the return to the app determines the time difference', () => {
  const steps: [roundTrip: number, serverIsAheadBy: number, expectedDifference: number][] = [
    [599, 9, 0], // too slow to be used
    [-40, 9, 0], // the device's clock was set back meanwhile
    [598, 1, 1],
    [200, 2, 2],
    [300, 3, 2],
    [200, 4, 2], // as fast as the best one: the earlier one is kept
  ];
  for (const [roundTrip, serverIsAheadBy, expectedDifference] of steps) {
    ping(roundTrip, serverIsAheadBy);
    expect(TimeSyncUtil.serverClientTimeDiff).toBe(expectedDifference);
  }
  TimeSyncUtil.onForeground();
  expect(TimeSyncUtil.serverClientTimeDiff).toBe(2);
  ping(500, 5);
  expect(TimeSyncUtil.serverClientTimeDiff).toBe(5);
});

test('on a slow connection, a clock that is off by minutes is still corrected, and a fast ping refines it', () => {
  ping(2_000, 600_000);
  expect(TimeSyncUtil.serverClientTimeDiff).toBe(600_000);
  ping(1_800, 600_500);
  expect(TimeSyncUtil.serverClientTimeDiff).toBe(600_000);
  ping(200, 600_050);
  expect(TimeSyncUtil.serverClientTimeDiff).toBe(600_050);
});
