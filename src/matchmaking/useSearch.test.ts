import { act, renderHook } from '@testing-library/react-native';
import axios from 'axios';
import { createElement, type PropsWithChildren } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { JOIN_STATUS_CODES, MATCH_STATUS, MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import type { LobbyConnection, PongCallback } from '@/src/network/LobbyConnection';
import { cleanAndResetToHome } from './cleanAndResetToHome';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';
import { useSearch } from './useSearch';

jest.mock('./cleanAndResetToHome', () => ({ cleanAndResetToHome: jest.fn() }));

const Wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

const setAppState = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
};

const noResponse = new Promise(() => {});
const answer = (statusCode: JOIN_STATUS_CODES) => Promise.resolve({ status: 200, data: { data: { statusCode } } });
const nothingToLeave = answer(JOIN_STATUS_CODES.NO_MATCH_INFO);

test.each([
  ['a player who is leaving does not join', noResponse, 0, ['battleLeave']],
  ['a player who could not leave, since nothing was joined, does not join', nothingToLeave, 0, ['battleLeave']],
  ['a player who waits joins', undefined, 0, ['battleJoin']],
  ['a player who was away briefly joins after returning', undefined, 5_000, ['battleJoin']],
  ['a player who was away for a long time does not join', undefined, 600_000, []],
])('%s when the connection turns out to be good', async (_, leave, awayMs, expected) => {
  const requests: (string | undefined)[] = [];
  jest.spyOn(axios, 'request').mockImplementation(({ url }) => {
    requests.push(url?.split('/').pop());
    return leave ?? noResponse;
  });
  let pong: PongCallback = () => {};
  const connection = { checkIfAlive: (callback: PongCallback) => (pong = callback), getP99: () => 100 };
  gameLobbyVariables.lobbyConnection = connection as Partial<LobbyConnection> as LobbyConnection;
  const { unmount } = await renderHook(() => useSearch(7, { fee: 5 }), { wrapper: Wrapper });
  if (leave) await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  if (awayMs) setAppState('background');
  await act(async () => pong(true, 100));
  // Joining charges the player, so it must not happen while the app is in the background.
  if (awayMs) expect(requests).toEqual([]);
  const returnedAt = Date.now() + awayMs;
  jest.spyOn(Date, 'now').mockReturnValue(returnedAt);
  await act(async () => setAppState('active'));
  expect(requests).toEqual(expected);
  jest.mocked(Date.now).mockRestore();
  await unmount();
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
});

test('if a search that has just started is reported as missing, the server is asked again first', async () => {
  jest.useFakeTimers();
  jest.mocked(cleanAndResetToHome).mockClear();
  jest.spyOn(axios, 'request').mockImplementation(() => answer(JOIN_STATUS_CODES.SUCCESS));
  const sendMessage = jest.fn();
  const checkIfAlive = (callback: PongCallback) => callback(true, 100);
  const connection = { checkIfAlive, sendMessage, getP99: () => 100 };
  gameLobbyVariables.lobbyConnection = connection as Partial<LobbyConnection> as LobbyConnection;
  const { unmount } = await renderHook(() => useSearch(7, { fee: 5 }), { wrapper: Wrapper });
  const reportIdle = () =>
    act(async () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.IDLE }));
  await act(() => jest.advanceTimersByTimeAsync(0));
  await reportIdle();
  expect(sendMessage).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(2_000));
  expect(sendMessage.mock.calls).toEqual([
    [MessageType.RECONN, {}],
    [MessageType.RECONN, {}],
  ]);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
  await reportIdle();
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(1);
  await unmount();
});
