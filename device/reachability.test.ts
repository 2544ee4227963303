import NetInfo from '@react-native-community/netinfo';
import { setAppState } from '@/jest/setAppState';
import { onReachability } from './reachability';

let setNetworkState: (state: object) => void;
jest.mock('@react-native-community/netinfo', () => ({ addEventListener: jest.fn() }));
jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
  setNetworkState = listener as never;
  return () => {};
});

/** The status of the server's response; 0 if there is none. */
let serverStatus: number | Promise<number>;
const pingServer = jest.fn();
global.XMLHttpRequest = class {
  status = 0;
  onloadend?: () => void;
  open() {}
  async send() {
    pingServer();
    this.status = await serverStatus;
    this.onloadend?.();
  }
} as never;

test.each([
  ['no internet', { isConnected: true, isInternetReachable: false }],
  ['no network', { isConnected: false, isInternetReachable: false }],
])('a phone that reports "%s" is only believed if our server does not respond either', async (_report, state) => {
  jest.useFakeTimers();
  serverStatus = 204;
  const reported: unknown[] = [];
  const stop = onReachability((reachable) => reported.push(reachable));
  setNetworkState(state);
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true]);

  serverStatus = 0;
  await jest.advanceTimersByTimeAsync(6_000);
  expect(reported).toEqual([true, false]);
  const laterListener = jest.fn();
  onReachability(laterListener)();
  expect(laterListener).toHaveBeenCalledWith(false);

  serverStatus = 204;
  setAppState('active');
  await jest.advanceTimersByTimeAsync(0);
  expect(reported).toEqual([true, false, true]);

  const pings = pingServer.mock.calls.length;
  // Once the phone reports internet, there is no need to ask the server.
  setNetworkState({ isConnected: true, isInternetReachable: true });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(pingServer).toHaveBeenCalledTimes(pings);
  stop();
});

test('a late response about the previous network does not count', async () => {
  const reported: unknown[] = [];
  const stop = onReachability((reachable) => reported.push(reachable));
  setNetworkState({ isConnected: true, isInternetReachable: true });
  reported.length = 0;
  let respond = (_status: number) => {};
  serverStatus = new Promise((resolve) => {
    respond = resolve;
  });
  setNetworkState({ isConnected: true, isInternetReachable: false });
  setNetworkState({ isConnected: true, isInternetReachable: true });
  respond(0);
  await jest.advanceTimersByTimeAsync(0);
  expect(reported).toEqual([]);
  stop();
});
