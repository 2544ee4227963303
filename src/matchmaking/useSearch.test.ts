import { act, renderHook } from '@testing-library/react-native';
import axios from 'axios';
import { createElement, type PropsWithChildren } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import type { LobbyConnection, PongCallback } from '@/src/network/LobbyConnection';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';
import { useSearch } from './useSearch';

const Wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

const turn = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
};

test.each([
  ['who is leaving', true, 0, ['battleLeave']],
  ['who waits', false, 0, ['battleJoin']],
  ['who looks elsewhere for a moment', false, 5_000, ['battleJoin']],
  ['who has put the phone away', false, 600_000, []],
])('%s when the line turns out to be good', async (_, isLeaving, awayMs, expected) => {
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
  if (awayMs) turn('background');
  await act(async () => pong(true, 100));
  // Nobody pays unseen.
  if (awayMs) expect(asked).toEqual([]);
  const back = Date.now() + awayMs;
  jest.spyOn(Date, 'now').mockReturnValue(back);
  await act(async () => turn('active'));
  expect(asked).toEqual(expected);
  jest.mocked(Date.now).mockRestore();
  await unmount();
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
});
