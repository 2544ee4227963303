import axios from 'axios';
import { actionCreator } from '@/platform';
import { callActions } from '@/src/core/callActions';
import { store } from '@/src/core/store';
import type { LobbyResult } from './httpRequest';
import { confirmJoin, cumulativeAPI, joinGameBattleV3, leaveGameBattleV3, reportCall } from './lobbyCalls';

const signIn = (sid: string) =>
  store.dispatch(actionCreator.authActions.startSessionSucceed({ data: { sid, loggedInUserId: 1 } } as never));

/** A server whose responses are controlled by the test. */
function slowServer() {
  const waiting: ((result: LobbyResult<string>) => void)[] = [];
  return {
    request: () => new Promise<LobbyResult<string>>((respond) => void waiting.push(respond)),
    respond: async (data: string) => {
      waiting.shift()?.({ isError: false, data });
      await new Promise(process.nextTick);
    },
    pendingRequests: () => waiting.length,
  };
}

const actions = callActions<string>('TEST');
const dispatched = jest.spyOn(store, 'dispatch');
const reportedResponses = () =>
  dispatched.mock.calls.flatMap(([action]) => (actions.succeeded.match(action) ? [action.payload] : []));

test('a call that is made during a running request gets the response to a later request', async () => {
  signIn('one');
  const server = slowServer();
  void reportCall(actions, server.request);
  const second = reportCall(actions, server.request);
  void reportCall(actions, server.request);
  expect(server.pendingRequests()).toBe(1);
  await server.respond('before');
  await server.respond('after');
  await second;
  expect([reportedResponses(), server.pendingRequests()]).toEqual([['before', 'after'], 0]);
  void reportCall(actions, server.request);
  expect(server.pendingRequests()).toBe(1);
});

test('a response for the previous user is not given to the next one, and does not make them wait', async () => {
  dispatched.mockClear();
  signIn('two');
  const server = slowServer();
  void reportCall(actions, server.request);
  signIn('three');
  void reportCall(actions, server.request);
  expect(server.pendingRequests()).toBe(2);
  await server.respond('for two');
  await server.respond('for three');
  expect(reportedResponses()).toEqual(['for three']);
});

test('a call whose response arrives after another user has signed in fails', async () => {
  signIn('four');
  jest.spyOn(axios, 'request').mockResolvedValue({ status: 200, data: { userTotalBuyInAmount: 900 } });
  const spentByFour = cumulativeAPI();
  signIn('five');
  expect([await spentByFour, await cumulativeAPI()]).toMatchObject([{ isError: true }, { isError: false }]);
});

test.each(["the join's response", 'the lobby socket'])('leaving waits until %s confirms the join', async (source) => {
  let respondToJoin = (_reply: { data: object }) => {};
  const request = jest.spyOn(axios, 'request').mockReset().mockResolvedValue({ data: {} });
  request.mockReturnValueOnce(new Promise((respond) => (respondToJoin = respond)));
  void joinGameBattleV3(7);
  const leave = leaveGameBattleV3(7);
  await new Promise(process.nextTick);
  expect(request).toHaveBeenCalledTimes(1);
  if (source === "the join's response") respondToJoin({ data: {} });
  else confirmJoin();
  await leave;
  expect(request).toHaveBeenCalledTimes(2);
});
