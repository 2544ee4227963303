import { NetInfoLogger } from './NetInfoLogger';

const request = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = request.mockReset().mockResolvedValue({ status: 204 });
});
afterEach(() => {
  NetInfoLogger.stopAll();
  jest.useRealTimers();
});

test('only the last ten samples are kept, and an unreachable one counts as a whole interval', () => {
  for (let count = 0; count < 10; count++) NetInfoLogger.addData({ latency: 100, reachable: true });
  NetInfoLogger.addData({ reachable: false });
  expect(NetInfoLogger.getCurrentStatus()).toEqual({
    averageLatency: 590,
    averageReachablity: 90,
    currentLatency: undefined,
    currentReachability: false,
  });
});

test('pings immediately and at every interval, once for all callers, until the last one stops', async () => {
  NetInfoLogger.start('a');
  NetInfoLogger.start('a');
  NetInfoLogger.start('b');
  await jest.advanceTimersByTimeAsync(5_000);
  expect(request).toHaveBeenCalledTimes(2);
  expect(NetInfoLogger.getCurrentStatus().averageReachablity).toBe(100);
  NetInfoLogger.stop('a');
  expect(NetInfoLogger.getCurrentStatus()).not.toEqual({});
  NetInfoLogger.stop('b');
  await jest.advanceTimersByTimeAsync(20_000);
  expect(request).toHaveBeenCalledTimes(2);
  expect(NetInfoLogger.getCurrentStatus()).toEqual({});
});
