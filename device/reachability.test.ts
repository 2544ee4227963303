import NetInfo from '@react-native-community/netinfo';
import { onReachability } from './reachability';

let setNetworkState: (state: object) => void;
jest.mock('@react-native-community/netinfo', () => ({ addEventListener: jest.fn() }));
jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
  setNetworkState = listener as never;
  return () => {};
});

test('a phone that reports "no internet" is only believed if our server does not respond either', async () => {
  jest.useFakeTimers();
  const pingServer = jest.fn(async () => ({ status: 204 }));
  global.fetch = pingServer as never;
  const reported: unknown[] = [];
  const stop = onReachability((reachable) => reported.push(reachable));
  setNetworkState({ isConnected: true, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true]);

  pingServer.mockRejectedValue(new Error('cut'));
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true, false]);

  const pings = pingServer.mock.calls.length;
  // Without any network there is no need to ask the server.
  setNetworkState({ isConnected: false, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(reported).toEqual([true, false, false]);
  expect(pingServer).toHaveBeenCalledTimes(pings);
  stop();
});
