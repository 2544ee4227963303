import { act, renderHook } from '@testing-library/react-native';
import axios from 'axios';
import { createElement, type PropsWithChildren } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import { JOIN_STATUS_CODES, MATCH_STATUS, MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import type { LobbyConnection, PongCallback } from '@/src/network/LobbyConnection';
import { cleanAndResetToHome } from './cleanAndResetToHome';
import { openRunningSearch, openSearch } from './openSearch';
import { leaveInBackground } from './pendingLeave';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';
import { useSearch } from './useSearch';

jest.mock('./cleanAndResetToHome', () => ({ cleanAndResetToHome: jest.fn() }));

const Wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

const SEEN_TERMS: SeenTerms = { fee: 5 };

/** Opens the search for battle 7. Without `seenTerms`, the server is already searching. */
function startSearch(connection: Partial<LobbyConnection>, seenTerms?: SeenTerms) {
  gameLobbyVariables.lobbyConnection = connection as LobbyConnection;
  // Before a new search, the store still has the status of the last match.
  const status = seenTerms ? MATCH_STATUS.MATCH_FOUND : MATCH_STATUS.SEARCHING;
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status });
  if (seenTerms) openSearch(7, seenTerms);
  else openRunningSearch(7);
  return renderHook(() => useSearch(7, seenTerms), { wrapper: Wrapper });
}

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
])('%s when the connection turns out to be good', async (_, leaveResponse, awayMs, expectedRequests) => {
  const requests: (string | undefined)[] = [];
  jest.spyOn(axios, 'request').mockImplementation(({ url }) => {
    requests.push(url?.split('/').pop());
    return leaveResponse ?? noResponse;
  });
  let pong: PongCallback = () => {};
  const connection = { checkIfAlive: (callback: PongCallback) => (pong = callback), getP99: () => 100 };
  const { unmount } = await startSearch(connection, SEEN_TERMS);
  if (leaveResponse) await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  if (awayMs) setAppState('background');
  await act(async () => pong(true, 100));
  // Joining can charge the player, so it must not happen while the app is in the background.
  if (awayMs) expect(requests).toEqual([]);
  const returnedAt = Date.now() + awayMs;
  jest.spyOn(Date, 'now').mockReturnValue(returnedAt);
  await act(async () => setAppState('active'));
  expect(requests).toEqual(expectedRequests);
  jest.mocked(Date.now).mockRestore();
  await unmount();
  sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
});

/** Starts a search over a good connection. The response to its join arrives when the test calls `answerJoin`. */
async function joinSlowly({ isRunning = false } = {}) {
  jest.useFakeTimers();
  jest.mocked(cleanAndResetToHome).mockClear();
  let answerJoin = (_response: unknown) => {};
  const request = jest.spyOn(axios, 'request').mockReset();
  request.mockReturnValueOnce(new Promise((resolve) => (answerJoin = resolve)));
  request.mockImplementation(() => answer(JOIN_STATUS_CODES.SUCCESS));
  const sendMessage = jest.fn();
  const checkIfAlive = (callback: PongCallback) => callback(true, 100);
  const { unmount } = await startSearch(
    { checkIfAlive, sendMessage, getP99: () => 100 },
    isRunning ? undefined : SEEN_TERMS,
  );
  const sentCalls = () =>
    request.mock.calls.map(([{ url, data }]) => ({ call: url?.split('/').pop(), ...(data as { joinId?: number }) }));
  return { answerJoin, request, sendMessage, sentCalls, unmount };
}

const receiveStatus = (status: MATCH_STATUS, otherFields: object = {}) =>
  act(async () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status, ...otherFields }));

const battleTemplate = { templateId: '7' };

test('if a search that has just started is reported as missing, the server is asked again first', async () => {
  const { answerJoin, sendMessage, unmount } = await joinSlowly();
  // The server sent this status before it received the join.
  await receiveStatus(MATCH_STATUS.IDLE);
  await act(async () => answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS)));
  await receiveStatus(MATCH_STATUS.IDLE);
  expect(sendMessage).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(2_000));
  // The status was requested once after the join, and once more because it reported no search.
  expect(sendMessage.mock.calls).toEqual([
    [MessageType.RECONN, {}],
    [MessageType.RECONN, {}],
  ]);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
  await receiveStatus(MATCH_STATUS.IDLE);
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(1);
  await unmount();
});

test('a search that a status has reported goes on, even if the response to its join is an error', async () => {
  const { answerJoin, sentCalls, unmount } = await joinSlowly();
  await receiveStatus(MATCH_STATUS.SEARCHING, { battleTemplate });
  await act(async () => answerJoin({ status: 503 }));
  expect(sentCalls()).toHaveLength(1);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
  await unmount();
});

test('a player who cancels before the join is answered leaves as soon as a status reports the search', async () => {
  const { sentCalls, unmount } = await joinSlowly();
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  await receiveStatus(MATCH_STATUS.SEARCHING, { battleTemplate });
  const [join, leave] = sentCalls();
  expect(join).toMatchObject({ call: 'battleJoin', seen: { fee: 5 }, joinId: expect.any(Number) });
  expect(leave).toMatchObject({ call: 'battleLeave', gameID: 7, joinId: join?.joinId });
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(1);
  await unmount();
});

test('a player who cancels before the join is answered leaves even if the screen closes and the first attempt fails', async () => {
  const { answerJoin, request, sentCalls, unmount } = await joinSlowly();
  request.mockRejectedValueOnce(new Error('offline'));
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  await unmount();
  answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sentCalls().map(({ call }) => call)).toEqual(['battleJoin', 'battleLeave', 'battleLeave']);
});

test('a player whose cancellation is refused before the first status stays in the search, and can cancel again', async () => {
  const { answerJoin, request, sentCalls, unmount } = await joinSlowly();
  await act(async () => answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS)));
  request.mockReturnValueOnce(answer(JOIN_STATUS_CODES.USER_LOCK_FAILED));
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  expect(sentCalls().map(({ call }) => call)).toEqual(['battleJoin', 'battleLeave']);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(1);
  await unmount();
});

test('a match that is found while the time-out dialog is open closes it and opens its table', async () => {
  const { answerJoin, unmount } = await joinSlowly();
  await act(async () => answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS)));
  await receiveStatus(MATCH_STATUS.IDLE, { battleTemplate, message: { message: 'No players found' } });
  expect(store.getState().modal.name).toBe('SEARCH_TIMEOUT');
  await receiveStatus(MATCH_STATUS.MATCH_FOUND, { battleTemplate });
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  const { modal, gameTableModal } = store.getState();
  expect([modal.name, gameTableModal.name]).toEqual(['NONE', 'LOADER']);
  await unmount();
});

test('a late response to a cancel does not take a player away from the table that has opened', async () => {
  const { answerJoin, request, unmount } = await joinSlowly();
  await act(async () => answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS)));
  let answerLeave = (_response: unknown) => {};
  request.mockReturnValueOnce(new Promise((resolve) => (answerLeave = resolve)));
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  // The table replaces the search screen.
  await unmount();
  answerLeave(await answer(JOIN_STATUS_CODES.SUCCESS));
  await jest.advanceTimersByTimeAsync(0);
  expect(request).toHaveBeenCalledTimes(2);
  expect(cleanAndResetToHome).not.toHaveBeenCalled();
});

test.each([
  { event: 'no match is found', ending: 'leads to the lobby and is repeated', isMatched: false, homes: 1, leaves: 3 },
  // The match has been paid for, so its table opens.
  { event: 'a match is found', ending: 'does neither', isMatched: true, homes: 0, leaves: 1 },
])('if $event meanwhile, a cancellation without a response $ending', async ({ isMatched, homes, leaves }) => {
  const { answerJoin, request, sentCalls, unmount } = await joinSlowly();
  await act(async () => answerJoin(await answer(JOIN_STATUS_CODES.SUCCESS)));
  await receiveStatus(MATCH_STATUS.SEARCHING, { battleTemplate });
  let loseResponse = (_reason: Error) => {};
  request.mockReturnValueOnce(new Promise((_resolve, reject) => (loseResponse = reject)));
  request.mockRejectedValueOnce(new Error('offline'));
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  if (isMatched) await receiveStatus(MATCH_STATUS.MATCH_FOUND, { battleTemplate });
  await act(async () => loseResponse(new Error('offline')));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(cleanAndResetToHome).toHaveBeenCalledTimes(homes);
  expect(sentCalls().filter(({ call }) => call === 'battleLeave')).toHaveLength(leaves);
  await unmount();
});

test('a player whose cancelled search may still run on the server leaves it before joining another battle', async () => {
  jest.useFakeTimers();
  jest.spyOn(axios, 'request').mockReset().mockRejectedValue(new Error('offline'));
  await leaveInBackground(8);
  // The first request, which is answered late, is now the leave.
  const { answerJoin: answerLeave, sentCalls, unmount } = await joinSlowly();
  expect(sentCalls()).toMatchObject([{ call: 'battleLeave', gameID: '8' }]);
  await act(async () => answerLeave(await answer(JOIN_STATUS_CODES.SUCCESS)));
  expect(sentCalls()).toMatchObject([{ call: 'battleLeave' }, { call: 'battleJoin', id: 7 }]);
  await unmount();
});

test('a search that closes while the app is in the background is not joined on return', async () => {
  setAppState('background');
  const { sentCalls, unmount } = await joinSlowly();
  await unmount();
  setAppState('active');
  await jest.advanceTimersByTimeAsync(0);
  expect(sentCalls()).toEqual([]);
});

test('a retry of a search that another device has started sends the terms on the tile', async () => {
  const battleTileList = [{ battleID: 7, entryValue: 50, winnerPrizeAmount: 90 }];
  sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, { battleTileList } as never);
  const { sentCalls, unmount } = await joinSlowly({ isRunning: true });
  await receiveStatus(MATCH_STATUS.IDLE, { battleTemplate, message: { message: 'No players found' } });
  expect(sentCalls()).toEqual([]);
  const { onRetry } = store.getState().modal.info as LobbyDialogs['SEARCH_TIMEOUT'];
  await act(async () => onRetry());
  expect(sentCalls()).toEqual([expect.objectContaining({ seen: expect.objectContaining({ fee: 50, prize: 90 }) })]);
  await unmount();
});
