import axios from 'axios';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import type { LobbyConnection } from '@/src/network/LobbyConnection';
import { callJoinBattleApi } from './battleCalls';

test('the server hears the searching window last, however long the app has asked questions before', async () => {
  const heard: string[] = [];
  const line = { checkIfAlive: () => heard.push('ping'), sendMessage: () => true };
  gameLobbyVariables.lobbyConnection = line as Partial<LobbyConnection> as LobbyConnection;
  jest.spyOn(axios, 'request').mockImplementation(async () => {
    heard.push('join');
    return { data: { data: { statusCode: JOIN_STATUS_CODES.SUCCESS } } };
  });
  expect(await callJoinBattleApi(7, undefined, () => true)).toBe(true);
  expect(heard).toEqual(['ping', 'join']);
});
