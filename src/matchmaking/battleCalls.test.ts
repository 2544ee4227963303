import axios from 'axios';
import { AsyncStorageProvider } from '@/platform';
import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { isInRefusalCooldown } from '@/src/core/refusalCooldown';
import type { BattleReply } from '@/src/network/lobbyCalls';
import { callJoinBattleApi } from './battleCalls';
import { pendingLeaveQuery } from './pendingLeave';
import { joinOutcome } from './replyOutcome';

jest.mock('./cleanAndResetToHome', () => ({ cleanAndResetToHome: () => {} }));

const { ALREADY_SEARCH_OR_MATCH_RUNNING: ALREADY_RUNNING } = JOIN_STATUS_CODES;
const isActive = () => true;
const join = (battleId: number) => callJoinBattleApi(battleId, undefined, isActive);

test.each([
  ['a status code as a string', { statusCode: String(JOIN_STATUS_CODES.SUCCESS) }, true],
  [
    'a running search for the same battle, whose id is a number',
    { statusCode: String(ALREADY_RUNNING), data: { templateId: 7 } },
    true,
  ],
  ['a running search for another battle', { statusCode: ALREADY_RUNNING, data: { templateId: '8' } }, false],
  ['no data', null, false],
])('whether a search runs after a join that is answered with %s', (_answer, data, isSearching) => {
  const result = { isError: false as const, status: 200, data: { data } as BattleReply };
  expect(joinOutcome(result, 7).isSearching).toBe(isSearching);
});

test.each([
  ['with a reason, further quick taps are ignored', 8, 'The entry fee has changed to ₹50. Tap again to play.', true],
  ['without a reason, further taps count', 9, undefined, false],
])('if the server refuses a join %s', async (_reason, battleId, message, isCoolingDown) => {
  const data = { statusCode: JOIN_STATUS_CODES.ALLOCATION_FAILED, message };
  jest.spyOn(axios, 'request').mockResolvedValue({ status: 200, data: { data } });
  await join(battleId);
  expect(isInRefusalCooldown(battleId)).toBe(isCoolingDown);
});

test('the location is checked again after a join that was refused because of it, perhaps on another device', async () => {
  const readVerdict = async () => (await AsyncStorageProvider.getUserLocationDetail())?.state;
  await AsyncStorageProvider.setUserLocationDetail({ state: 'Goa' });
  const request = jest.spyOn(axios, 'request');
  for (const [statusCode, state] of [
    [JOIN_STATUS_CODES.LOW_BALANCE, 'Goa'],
    [JOIN_STATUS_CODES.INVALID_LOCATION, undefined],
  ]) {
    request.mockResolvedValue({ status: 200, data: { data: { statusCode } } });
    await join(7);
    expect(await readVerdict()).toBe(state);
  }
});

test('a join without a response is followed by a leave, which is retried until the player joins again', async () => {
  jest.useFakeTimers();
  const request = jest.spyOn(axios, 'request').mockReset().mockRejectedValue(new Error('offline'));
  const sentCalls = () => request.mock.calls.map(([{ url }]) => url?.split('/').pop());
  await join(7);
  await jest.advanceTimersByTimeAsync(2_000);
  expect(sentCalls()).toEqual(['battleJoin', 'battleLeave', 'battleLeave']);
  request.mockResolvedValue({ status: 200, data: { data: { statusCode: JOIN_STATUS_CODES.SUCCESS } } });
  await join(7);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([sentCalls().slice(3), pendingLeaveQuery()]).toEqual([['battleJoin'], '']);
});
