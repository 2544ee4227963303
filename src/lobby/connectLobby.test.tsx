import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ApiFailed, lazyComponent } from '@/platform';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { LobbyWebsocketManager } from '@/src/network/LobbyWebsocketManager';
import { Image } from '@/src/ui/Image';
import { connectLobby } from './connectLobby';

// The device reports nothing, as in a short gap.
jest.mock('@/device/reachability', () => ({ onReachability: () => () => {} }));
jest.mock('@/src/network/LobbyWebsocketManager');
jest.mock('@/platform/core/http/http', () => ({ http: { request: () => new Promise(() => {}) } }));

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
