import NetInfo from '@react-native-community/netinfo';
import { onReachability } from './reachability';

let setNetworkState: (state: object) => void;
jest.mock('@react-native-community/netinfo', () => ({ addEventListener: jest.fn() }));
jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
  setNetworkState = listener as never;
  return () => {};
});

test('the phone\'s own "no internet" only counts if our server does not respond either', async () => {
  jest.useFakeTimers();
  const server = jest.fn(async () => ({ status: 204 }));
  global.fetch = server as never;
  const reported: unknown[] = [];
  const stop = onReachability((reachable) => reported.push(reachable));
  setNetworkState({ isConnected: true, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true]);

  server.mockRejectedValue(new Error('cut'));
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true, false]);

  const calls = server.mock.calls.length;
  setNetworkState({ isConnected: false, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(reported).toEqual([true, false, false]);
  expect(server).toHaveBeenCalledTimes(calls);
  stop();
});
