import { act, renderHook } from '@testing-library/react-native';
import axios from 'axios';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import type { LobbyConnection, PongCallback } from '@/src/network/LobbyConnection';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';
import { useSearch } from './useSearch';

const Wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

test.each([
  ['who is leaving', true, ['battleLeave']],
  ['who waits', false, ['battleJoin']],
])('%s when the line turns out to be good', async (_, isLeaving, expected) => {
  const asked: (string | undefined)[] = [];
  jest.spyOn(axios, 'request').mockImplementation(({ url }) => {
    asked.push(url?.split('/').pop());
    return new Promise(() => {});
  });
  let pong: PongCallback = () => {};
  const line = { checkIfAlive: (callback: PongCallback) => (pong = callback), getP99: () => 100 };
  gameLobbyVariables.lobbyConnection = line as Partial<LobbyConnection> as LobbyConnection;
  const { unmount } = await renderHook(() => useSearch(7, { fee: 5 }), { wrapper: Wrapper });
  if (isLeaving) await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  await act(async () => pong(true, 100));
  expect(asked).toEqual(expected);
  await unmount();
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
});
