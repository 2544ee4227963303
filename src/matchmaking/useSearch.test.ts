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

const turn = (state: AppStateStatus) => {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
};

const silence = new Promise(() => {});
const answer = (statusCode: JOIN_STATUS_CODES) => Promise.resolve({ status: 200, data: { data: { statusCode } } });
const nothingToLeave = answer(JOIN_STATUS_CODES.NO_MATCH_INFO);

test.each([
  ['who is leaving', silence, 0, ['battleLeave']],
  ['who could not leave, since nothing was joined', nothingToLeave, 0, ['battleLeave']],
  ['who waits', undefined, 0, ['battleJoin']],
  ['who looks elsewhere for a moment', undefined, 5_000, ['battleJoin']],
  ['who has put the phone away', undefined, 600_000, []],
])('%s when the line turns out to be good', async (_, leave, awayMs, expected) => {
  const asked: (string | undefined)[] = [];
  jest.spyOn(axios, 'request').mockImplementation(({ url }) => {
    asked.push(url?.split('/').pop());
    return leave ?? silence;
  });
  let pong: PongCallback = () => {};
  const line = { checkIfAlive: (callback: PongCallback) => (pong = callback), getP99: () => 100 };
  gameLobbyVariables.lobbyConnection = line as Partial<LobbyConnection> as LobbyConnection;
  const { unmount } = await renderHook(() => useSearch(7, { fee: 5 }), { wrapper: Wrapper });
  if (leave) await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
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

test('a search that has just begun, but is told as none, is looked at again before the player is sent home', async () => {
  jest.useFakeTimers();
  jest.mocked(cleanAndResetToHome).mockClear();
  jest.spyOn(axios, 'request').mockImplementation(() => answer(JOIN_STATUS_CODES.SUCCESS));
  const sendMessage = jest.fn();
  const checkIfAlive = (callback: PongCallback) => callback(true, 100);
  const line = { checkIfAlive, sendMessage, getP99: () => 100 };
  gameLobbyVariables.lobbyConnection = line as Partial<LobbyConnection> as LobbyConnection;
  const { unmount } = await renderHook(() => useSearch(7, { fee: 5 }), { wrapper: Wrapper });
  const tellNone = () =>
    act(async () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.IDLE }));
  await act(() => jest.advanceTimersByTimeAsync(0));
  await tellNone();
  expect(sendMessage).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(2_000));
  expect(sendMessage.mock.calls).toEqual([
    [MessageType.RECONN, {}],
    [MessageType.RECONN, {}],
  ]);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
  await tellNone();
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(1);
  await unmount();
});
