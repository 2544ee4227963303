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
    ask: () => new Promise<LobbyResult<string>>((answer) => void waiting.push(answer)),
    answer: async (data: string) => {
      waiting.shift()?.({ isError: false, data });
      await new Promise(process.nextTick);
    },
    pending: () => waiting.length,
  };
}

const type = callActions<string>('TEST');
const dispatched = jest.spyOn(store, 'dispatch');
const reportedAnswers = () =>
  dispatched.mock.calls.flatMap(([action]) => (type.succeeded.match(action) ? [action.payload] : []));

test('a call that is made during a running request gets the response to a later request', async () => {
  signIn('one');
  const server = slowServer();
  void reportCall(type, server.ask);
  const second = reportCall(type, server.ask);
  void reportCall(type, server.ask);
  expect(server.pending()).toBe(1);
  await server.answer('before');
  await server.answer('after');
  await second;
  expect([reportedAnswers(), server.pending()]).toEqual([['before', 'after'], 0]);
  void reportCall(type, server.ask);
  expect(server.pending()).toBe(1);
});

test('a response for the previous user is not given to the next one, and does not make them wait', async () => {
  dispatched.mockClear();
  signIn('two');
  const server = slowServer();
  void reportCall(type, server.ask);
  signIn('three');
  void reportCall(type, server.ask);
  expect(server.pending()).toBe(2);
  await server.answer('of two');
  await server.answer('of three');
  expect(reportedAnswers()).toEqual(['of three']);
});

test('a call whose response arrives after another user has signed in fails', async () => {
  signIn('four');
  jest.spyOn(axios, 'request').mockResolvedValue({ status: 200, data: { userTotalBuyInAmount: 900 } });
  const spentByFour = cumulativeAPI();
  signIn('five');
  expect([await spentByFour, await cumulativeAPI()]).toMatchObject([{ isError: true }, { isError: false }]);
});

test.each(['the answer', 'the lobby socket'])('leaving waits until %s confirms the join', async (source) => {
  let answerJoin = (_reply: { data: object }) => {};
  const request = jest.spyOn(axios, 'request').mockReset().mockResolvedValue({ data: {} });
  request.mockReturnValueOnce(new Promise((answer) => (answerJoin = answer)));
  void joinGameBattleV3(7);
  const leave = leaveGameBattleV3(7);
  await new Promise(process.nextTick);
  expect(request).toHaveBeenCalledTimes(1);
  if (source === 'the answer') answerJoin({ data: {} });
  else confirmJoin();
  await leave;
  expect(request).toHaveBeenCalledTimes(2);
});
