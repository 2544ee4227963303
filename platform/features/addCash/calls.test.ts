import type { AxiosResponse } from 'axios';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { http } from '@/platform/core/http/http';
import { getOrderDetailsById, initiatePaymentOrder, type ServiceReply, serviceOutcome } from './calls';
import type { PayRequest } from './payment/GetJuspayInitiate';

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

test.each<[purpose: string, call: () => Promise<ApiResult<unknown>>]>([
  ['creates an order', () => initiatePaymentOrder({} as PayRequest, 'gst')],
  ['says whether it was paid', () => getOrderDetailsById('A1')],
])("on a slow connection, the request that %s has no time limit but that of the app's settings", async (_, call) => {
  jest.useFakeTimers();
  http.defaults.adapter = (config) =>
    new Promise((resolve, reject) => {
      const response: AxiosResponse = { status: 200, data: {}, config, headers: {}, statusText: '' };
      setTimeout(() => resolve(response), 30_000);
      config.signal?.addEventListener?.('abort', reject);
    });
  const reply = call();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await reply).toMatchObject({ success: true });
});
