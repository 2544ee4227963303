import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { onConnectionReturn } from '@/device/connectionReturn';
import { touchListeners } from '@/device/doubleTap';
import { ApiFailed, actionCreator, lazyComponent, refreshMoney, TorvexPlatform } from '@/platform';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { LobbyWebsocketManager } from '@/src/network/LobbyWebsocketManager';
import { Image } from '@/src/ui/Image';
import { connectLobby } from './connectLobby';

// The device reports nothing, as in a short gap.
jest.mock('@/device/reachability', () => ({ onReachability: () => () => {} }));
jest.mock('@/src/network/LobbyWebsocketManager');
const mockRequest = jest.fn((_call: { url: string }): Promise<unknown> => new Promise(() => {}));
jest.mock('@/platform/core/http/http', () => ({ http: { request: (call: { url: string }) => mockRequest(call) } }));

const PICTURE = { uri: 'https://files.test/coin.png' };

test('what failed in a short gap loads again when the lobby socket has opened again, and nothing else does', async () => {
  connectLobby('s7');
  const [, , socket] = jest.mocked(LobbyWebsocketManager).mock.lastCall ?? [];
  const load = jest.fn(async () => () => <Text>Extra</Text>);
  load.mockRejectedValueOnce(new Error('connection lost'));
  const Extra = lazyComponent(load, () => null);
  const retry = jest.fn();
  await render(
    <>
      <Image testID="failed" source={PICTURE} />
      <Image testID="loaded" source={PICTURE} />
      <Extra />
      <ApiFailed onRetry={retry} />
    </>,
  );
  const pictures = () => ['failed', 'loaded'].map((id) => screen.getByTestId(id));
  const [failed, loaded] = pictures();
  await act(() => fireEvent(screen.getByTestId('failed'), 'error', {}));
  await act(() => socket?.onOpen());
  expect(retry).not.toHaveBeenCalled();
  await act(() => socket?.onClose(CLOSE_TYPE.AUTO_RECONN));
  await act(() => socket?.onOpen());
  expect(retry).toHaveBeenCalledTimes(1);
  expect(await screen.findByText('Extra')).toBeTruthy();
  expect(pictures()[0]).not.toBe(failed);
  expect(pictures()[1]).toBe(loaded);
});

test('the balance loads even if the lobby socket opens again before each response, as on a slow connection', async () => {
  jest.useFakeTimers();
  const RESPONSE_MS = 9_000;
  let balance = 500;
  mockRequest.mockImplementation(() => {
    const body = { status: { success: true }, data: { totalBalance: balance, cashBalance: balance } };
    return new Promise((resolve) => setTimeout(resolve, RESPONSE_MS, { status: 200, data: body }));
  });
  connectLobby('s8');
  const [, , socket] = jest.mocked(LobbyWebsocketManager).mock.lastCall ?? [];
  socket?.onOpen();
  const walletLoaded = jest.fn();
  void refreshMoney().then(walletLoaded);
  for (let opening = 0; opening < 5; opening += 1) {
    await jest.advanceTimersByTimeAsync(RESPONSE_MS / 2);
    socket?.onClose(CLOSE_TYPE.CONSECUTIVE_PING_MISS);
    socket?.onOpen();
  }
  expect(walletLoaded).toHaveBeenCalledWith(expect.objectContaining({ state: 'known' }));
  // A change while the connection is lost is loaded too, even if an older balance has not arrived yet.
  balance = 600;
  socket?.onClose(CLOSE_TYPE.CONSECUTIVE_PING_MISS);
  socket?.onOpen();
  await jest.advanceTimersByTimeAsync(2 * RESPONSE_MS);
  expect(store.getState().profileStore.totalBalance).toBe(600);
  jest.useRealTimers();
});

test('the balance is requested again, and what has failed too, if the lobby socket is back before the API', async () => {
  jest.useFakeTimers();
  const onReturn = jest.fn();
  const stop = onConnectionReturn(onReturn);
  mockRequest.mockReset().mockRejectedValueOnce(new Error('still down'));
  mockRequest.mockResolvedValue({ status: 200, data: { status: { success: true }, data: { totalBalance: 700 } } });
  connectLobby('s9');
  jest.mocked(LobbyWebsocketManager).mock.lastCall?.[2].onOpen();
  await jest.advanceTimersByTimeAsync(60_000);
  expect([store.getState().profileStore.totalBalance, onReturn.mock.calls.length]).toEqual([700, 1]);
  stop();
  jest.useRealTimers();
});

test('a logout ends the requests for the balance, and does not affect those of the next session', async () => {
  jest.useFakeTimers();
  mockRequest.mockReset().mockReturnValue(new Promise(() => {}));
  const openSocket = () => jest.mocked(LobbyWebsocketManager).mock.lastCall?.[2].onOpen();
  const logOut = () => store.dispatch(actionCreator.authActions.logoutUser(true));
  connectLobby('s11');
  openSocket();
  logOut();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockRequest).toHaveBeenCalledTimes(1);

  connectLobby('s12');
  openSocket();
  logOut();
  connectLobby('s13');
  openSocket();
  await jest.advanceTimersByTimeAsync(60_000);
  // The balance is still loading, so it is not requested again.
  openSocket();
  expect(mockRequest).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});

const sessionError = (code: number) => ({ status: 200, data: { status: { success: false, errors: [{ code }] } } });

const validSession = { status: 200, data: { status: { success: true } } };

test.each([
  ['is unknown, as the server is too busy', 1, 1, sessionError(503), ROUTE_NAMES.Home],
  ['is valid, as if another device had taken over', 0, 1, validSession, ROUTE_NAMES.Home],
  // The player is charged as soon as a match is found, even if they don't touch the phone.
  ['is valid, during a search', 1, 1, validSession, ROUTE_NAMES.GameSearch],
  ['has ended', 0, 0, sessionError(401), ROUTE_NAMES.Home],
])(
  'if the lobby has refused a session that %s, it is connected again %i times, and %i times once the app is touched',
  async (_, times, timesAfterTouch, response, name) => {
    jest.useFakeTimers();
    const container = { isReady: () => true, getCurrentRoute: () => ({ name }) };
    TorvexPlatform.setNavigationRef({ current: container as never });
    mockRequest.mockReset().mockResolvedValue(response);
    connectLobby('s10');
    const { lobbyConnection } = gameLobbyVariables;
    Object.assign(lobbyConnection ?? {}, { isEnded: true });
    jest.mocked(LobbyWebsocketManager).mock.lastCall?.[2].onClose(CLOSE_TYPE.NO_RECONN);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(lobbyConnection?.reconnectWS).toHaveBeenCalledTimes(times);
    touchListeners.onMouseDown();
    await jest.advanceTimersByTimeAsync(0);
    expect(lobbyConnection?.reconnectWS).toHaveBeenCalledTimes(timesAfterTouch);
    jest.useRealTimers();
  },
);
