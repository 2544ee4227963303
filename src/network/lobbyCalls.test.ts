import axios from 'axios';
import { actionCreator } from '@/platform';
import { callActions } from '@/src/core/callActions';
import { store } from '@/src/core/store';
import type { LobbyResult } from './httpRequest';
import { joinConfirmed, joinGameBattleV3, leaveGameBattleV3, reportCall } from './lobbyCalls';

const signIn = (sid: string) =>
  store.dispatch(actionCreator.authActions.startSessionSucceed({ data: { sid, loggedInUserId: 1 } } as never));

/** A server whose answers wait for the test. */
function slowServer() {
  const waiting: ((result: LobbyResult<string>) => void)[] = [];
  return {
    ask: () => new Promise<LobbyResult<string>>((answer) => void waiting.push(answer)),
    answer: async (data: string) => {
      waiting.shift()?.({ isError: false, data });
      await new Promise(process.nextTick);
    },
    asked: () => waiting.length,
  };
}

const type = callActions<string>('TEST');
const told = jest.spyOn(store, 'dispatch');
const answersTold = () => told.mock.calls.flatMap(([action]) => (type.succeeded.match(action) ? [action.payload] : []));

test('who asks while a request runs gets an answer that was asked for afterwards', async () => {
  signIn('one');
  const server = slowServer();
  void reportCall(type, server.ask);
  const second = reportCall(type, server.ask);
  void reportCall(type, server.ask);
  expect(server.asked()).toBe(1);
  await server.answer('before');
  await server.answer('after');
  await second;
  expect([answersTold(), server.asked()]).toEqual([['before', 'after'], 0]);
});

test("an answer for the last user is not the next one's, and does not keep them waiting", async () => {
  told.mockClear();
  signIn('two');
  const server = slowServer();
  void reportCall(type, server.ask);
  signIn('three');
  void reportCall(type, server.ask);
  expect(server.asked()).toBe(2);
  await server.answer('of two');
  await server.answer('of three');
  expect(answersTold()).toEqual(['of three']);
});

test.each(['the answer', 'the lobby’s line'])(
  'a leave waits until %s tells of the join that it takes back',
  async (source) => {
    let answerJoin = (_reply: { data: object }) => {};
    const request = jest.spyOn(axios, 'request').mockReset().mockResolvedValue({ data: {} });
    request.mockReturnValueOnce(new Promise((answer) => (answerJoin = answer)));
    void joinGameBattleV3(7);
    const leave = leaveGameBattleV3(7);
    await new Promise(process.nextTick);
    expect(request).toHaveBeenCalledTimes(1);
    if (source === 'the answer') answerJoin({ data: {} });
    else joinConfirmed();
    await leave;
    expect(request).toHaveBeenCalledTimes(2);
  },
);
