import NetInfo from '@react-native-community/netinfo';
import { onReachability } from './reachability';

let tell: (state: object) => void;
jest.mock('@react-native-community/netinfo', () => ({ addEventListener: jest.fn() }));
jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
  tell = listener as never;
  return () => {};
});

test('the phone\'s own "no internet" counts only while our server does not answer either', async () => {
  jest.useFakeTimers();
  const server = jest.fn(async () => ({ status: 204 }));
  global.fetch = server as never;
  const heard: unknown[] = [];
  const stop = onReachability((reachable) => heard.push(reachable));
  tell({ isConnected: true, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(6_000);
  expect(heard).toEqual([true]);

  server.mockRejectedValue(new Error('cut'));
  await jest.advanceTimersByTimeAsync(6_000);
  expect(heard).toEqual([true, false]);

  const calls = server.mock.calls.length;
  tell({ isConnected: false, isInternetReachable: false });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(heard).toEqual([true, false, false]);
  expect(server).toHaveBeenCalledTimes(calls);
  stop();
});
