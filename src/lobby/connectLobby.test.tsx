import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ApiFailed, lazyComponent, refreshMoney } from '@/platform';
import { CLOSE_TYPE } from '@/protocol/tableValues';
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
