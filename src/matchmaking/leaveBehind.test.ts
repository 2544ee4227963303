import axios from 'axios';
import { JOIN_STATUS_CODES, MessageType } from '@/protocol/lobbyValues';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import type { LobbyConnection } from '@/src/network/LobbyConnection';
import { joinGameBattleV3 } from '@/src/network/lobbyCalls';
import { callLeaveBattleApi } from './battleCalls';
import { isLeftBehind, leaveBehind, leftInAddress, tellOfLeaving } from './leaveBehind';
import { openSearch } from './openSearch';

const confirmed = { status: 200, data: { data: { statusCode: JOIN_STATUS_CODES.SUCCESS } } };
const refused = (code: number) => ({ status: 200, data: { status: { success: false, errors: [{ code }] } } });
const busy = refused(503);
const locked = refused(JOIN_STATUS_CODES.USER_LOCK_FAILED);
const found = { status: 200, data: { data: { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED } } };
const stored = () => cacheGetObjectData(CACHE.LEFT_SEARCH);

test('a search that was left stays owed until the server confirms it, also after a restart', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(axios, 'request').mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(busy);
  ask.mockResolvedValue(confirmed);
  await leaveBehind(161);
  await jest.advanceTimersByTimeAsync(2_000);
  expect([ask.mock.calls.length, isLeftBehind(161), await stored()]).toMatchObject([2, true, { battleId: '161' }]);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([ask.mock.calls.length, isLeftBehind(161), await stored()]).toEqual([3, false, null]);

  await cacheStoreObjectData(CACHE.LEFT_SEARCH, { battleId: '150', leftAt: Date.now() - 5_000 });
  await tellOfLeaving();
  expect(ask.mock.calls[3]?.[0].data).toMatchObject({ gameID: '150', leftMsAgo: 5_000 });
  expect(await stored()).toBeNull();

  // A lock comes off at some time, a match that was found stays.
  ask.mockResolvedValue(locked);
  await leaveBehind(161);
  await jest.advanceTimersByTimeAsync(20_000);
  expect([ask.mock.calls.length, isLeftBehind(161)]).toEqual([15, true]);
  ask.mockResolvedValue(found);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([ask.mock.calls.length, isLeftBehind(161)]).toEqual([16, false]);
});

test('a match that was found is not left again and again: its status leads to its table', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(axios, 'request').mockResolvedValue(refused(JOIN_STATUS_CODES.MATCH_ABANDONED));
  const sendMessage = jest.fn();
  gameLobbyVariables.lobbyConnection = { sendMessage } as Partial<LobbyConnection> as LobbyConnection;
  for (const leave of [leaveBehind, callLeaveBattleApi]) {
    ask.mockClear();
    await leave(161, () => true);
    await jest.advanceTimersByTimeAsync(60_000);
    expect([ask.mock.calls.length, isLeftBehind(161), await stored()]).toEqual([1, false, null]);
    expect(sendMessage).toHaveBeenLastCalledWith(MessageType.RECONN, {});
    sendMessage.mockClear();
  }
});

test('who closes the app before a cancelled search is confirmed has left it at the next start', async () => {
  const ask = jest
    .spyOn(axios, 'request')
    .mockReturnValueOnce(new Promise(() => {}))
    .mockResolvedValue(confirmed);
  expect(leftInAddress()).toBe('');
  void callLeaveBattleApi(161, () => true);
  // A line that opens anew says it before that answer comes.
  expect(leftInAddress()).toMatch(/^&left=161&joinId=&leftMsAgo=\d+$/);
  await tellOfLeaving();
  expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ data: expect.objectContaining({ gameID: '161' }) }));
  expect(await stored()).toBeNull();
});

test('who leaves a search names its join, but for one that another device has begun', async () => {
  jest.spyOn(axios, 'request').mockResolvedValue(confirmed);
  await joinGameBattleV3(161);
  void leaveBehind(161);
  expect(leftInAddress()).toMatch(/&joinId=\d+&/);
  openSearch(161, false);
  void leaveBehind(161);
  expect(leftInAddress()).toContain('&joinId=&');
});
