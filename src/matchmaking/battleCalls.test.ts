import axios from 'axios';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { isRefusalUnread } from '@/src/core/restAfterRefusal';
import type { LobbyConnection } from '@/src/network/LobbyConnection';
import type { BattleReply } from '@/src/network/lobbyCalls';
import { callJoinBattleApi } from './battleCalls';
import { joinOutcome } from './replyOutcome';

jest.mock('./cleanAndResetToHome', () => ({ cleanAndResetToHome: () => {} }));

test('the server hears the searching window last, however long the app has asked questions before', async () => {
  const heard: string[] = [];
  const line = { checkIfAlive: () => heard.push('ping'), sendMessage: () => true };
  gameLobbyVariables.lobbyConnection = line as Partial<LobbyConnection> as LobbyConnection;
  jest.spyOn(axios, 'request').mockImplementation(async () => {
    heard.push('join');
    return { status: 200, data: { data: { statusCode: JOIN_STATUS_CODES.SUCCESS } } };
  });
  expect(await callJoinBattleApi(7, undefined, () => true)).toBe(true);
  expect(heard).toEqual(['ping', 'join']);
});

test.each([
  ['a code as text', { statusCode: '1030' }, true],
  ['a search that runs, with its id as number', { statusCode: '1039', data: { templateId: 7 } }, true],
  ['another search that runs', { statusCode: 1039, data: { templateId: '8' } }, false],
  ['nothing', null, false],
])('a join is answered with %s', (_what, data, isSearching) => {
  expect(joinOutcome({ isError: false, status: 200, data: { data } as BattleReply }, 7).isSearching).toBe(isSearching);
});

test.each([
  ['with a reason', 8, 'The entry fee has changed to ₹50. Tap again to play.', true],
  ['without a word', 9, undefined, false],
])('a join refused %s', async (_how, battleId, message, isUnread) => {
  const data = { statusCode: JOIN_STATUS_CODES.ALLOCATION_FAILED, message };
  jest.spyOn(axios, 'request').mockResolvedValue({ status: 200, data: { data } });
  await callJoinBattleApi(battleId, undefined, () => true);
  expect(isRefusalUnread(battleId)).toBe(isUnread);
});
