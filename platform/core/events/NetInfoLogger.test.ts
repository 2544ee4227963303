import { NetInfoLogger } from './NetInfoLogger';

const INTERVAL_MS = 5_000;
const request = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = request.mockReset().mockResolvedValue({ status: 204 });
});
afterEach(() => {
  NetInfoLogger.stopAll();
  jest.useRealTimers();
});

test('averages cover the last ten samples, and an unreachable server counts as a latency of one interval', () => {
  // The last ten samples are nine of these and the unreachable one: (9 * 100 + INTERVAL_MS) / 10 = 590.
  for (let count = 0; count < 10; count++) NetInfoLogger.addData({ latency: 100, reachable: true });
  NetInfoLogger.addData({ reachable: false });
  expect(NetInfoLogger.getCurrentStatus()).toEqual({
    averageLatency: 590,
    averageReachablity: 90,
    currentLatency: undefined,
    currentReachability: false,
  });
});

test('sends one request immediately and at every interval, however many callers, until the last caller stops', async () => {
  NetInfoLogger.start('first caller');
  NetInfoLogger.start('first caller');
  NetInfoLogger.start('second caller');
  await jest.advanceTimersByTimeAsync(INTERVAL_MS);
  expect(request).toHaveBeenCalledTimes(2);
  expect(NetInfoLogger.getCurrentStatus().averageReachablity).toBe(100);
  NetInfoLogger.stop('first caller');
  expect(NetInfoLogger.getCurrentStatus()).not.toEqual({});
  NetInfoLogger.stop('second caller');
  await jest.advanceTimersByTimeAsync(4 * INTERVAL_MS);
  expect(request).toHaveBeenCalledTimes(2);
  expect(NetInfoLogger.getCurrentStatus()).toEqual({});
});
