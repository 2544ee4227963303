import type { AxiosResponse } from 'axios';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { http } from '@/platform/core/http/http';
import { getOrderDetailsById, type ServiceReply, serviceOutcome } from './calls';

const GENERAL = 'Something went wrong. Try again';
const OFFLINE = 'Please check your internet connection and try again.';
const offline = { success: false, error: undefined, errorCode: 400, errorMessage: OFFLINE } as const;
const replyWith = (errorMessage: string, data?: object) => ({
  success: true,
  status: 200,
  body: { status: { success: true }, data: { status: { errorMessage }, data } },
});

test.each<[refusalShown: string, reply: object, text: string]>([
  ['none for a valid card', replyWith('SUCCESS', { valid: true }), ''],
  ["the service's reason", replyWith('Use a debit card', { valid: false }), 'Use a debit card'],
  [
    "the card's own reason before the service's",
    replyWith('Refused', { valid: false, errorMessage: 'Blocked' }),
    'Blocked',
  ],
  ['a general message if there is no reason', replyWith('SUCCESS', { valid: false }), GENERAL],
  ['a connection error', offline, OFFLINE],
])('the refusal shown to the player: %s', (_refusalShown, reply, text) => {
  const isCardValid = ({ valid }: { valid?: boolean }) => valid;
  expect(serviceOutcome(reply as ApiResult<ServiceReply<{ valid?: boolean }>>, isCardValid).refusal).toBe(text);
});

test('on a slow connection, a player still learns after 15 seconds whether an order was paid', async () => {
  jest.useFakeTimers();
  http.defaults.adapter = (config) =>
    new Promise((resolve, reject) => {
      const response: AxiosResponse = { status: 200, data: {}, config, headers: {}, statusText: '' };
      setTimeout(() => resolve(response), 15_000);
      config.signal?.addEventListener?.('abort', reject);
    });
  const reply = getOrderDetailsById('A1');
  await jest.advanceTimersByTimeAsync(15_000);
  expect(await reply).toMatchObject({ success: true });
});
