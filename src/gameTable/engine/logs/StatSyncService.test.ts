import * as analytics from '@/src/core/analytics/mixpanelEvent';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { StatSyncService } from './StatSyncService';

let mockUsedRam = 0;
jest.mock('@/device/performance', () => ({
  PerformanceStats: {
    start() {},
    stop() {},
    addListener(listener: (stats: { usedRam: number }) => void) {
      setTimeout(() => listener({ usedRam: mockUsedRam }));
      return { remove() {} };
    },
  },
}));
jest.mock('@/device/deviceInfo', () => ({
  ...jest.requireActual('@/device/deviceInfo'),
  batteryLevel: async () => 0.5,
  deviceInfo: () => ({ totalMemoryBytes: 4_000_000_000, versionName: '1.0', packageId: '' }),
}));

const send = jest.spyOn(analytics, 'mixpanelEvent').mockImplementation();

/** Returns the properties of the analytics events that a measurement sends. */
async function measure(usedMegabytes: number) {
  mockUsedRam = usedMegabytes;
  send.mockClear();
  StatSyncService.syncDeviceStats();
  await new Promise((resolve) => setTimeout(resolve, 20));
  return send.mock.calls.map(([, properties]) => properties);
}

test('memory use is reported if enabled, with the change since the first and the last report', async () => {
  expect(await measure(400)).toEqual([]);
  gameLobbyVariables.AppConfig.set({ common: { gameTable: { enableSyncDeviceStats: true } } });
  const increases = (sincePrevious: number, sinceFirst: number) => ({
    percentageIncreaseFromPreviousCapture: sincePrevious,
    percentageIncreaseFromInitialCapture: sinceFirst,
  });
  const common = { deviceBatteryLevel: 0.5, gamesPlayedInSession: 0 };
  expect(await measure(400)).toEqual([{ ...common, usedRam: 400, memoryPercentage: 10, ...increases(0, 0) }]);
  expect(await measure(600)).toEqual([{ ...common, usedRam: 600, memoryPercentage: 15, ...increases(5, 5) }]);
  expect(await measure(400)).toEqual([{ ...common, usedRam: 400, memoryPercentage: 10, ...increases(-5, 0) }]);
});
