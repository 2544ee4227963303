import type { ApiResult } from '@/platform/core/http/ApiResult';
import { type ServiceReply, serviceOutcome } from './calls';

const GENERAL = 'Something went wrong. Try again';
const OFFLINE = 'Please check your internet connection and try again.';
const lost = { success: false, error: undefined, errorCode: 400, errorMessage: OFFLINE } as const;
const told = (errorMessage: string, data?: object) => ({
  success: true,
  status: 200,
  body: { status: { success: true }, data: { status: { errorMessage }, data } },
});

test.each<[story: string, reply: object, refusal: string]>([
  ['a valid card', told('SUCCESS', { valid: true }), ''],
  ['the reason beside the card', told('Use a debit card', { valid: false }), 'Use a debit card'],
  ["the card's own reason", told('Refused', { valid: false, errorMessage: 'Blocked' }), 'Blocked'],
  ['no reason', told('SUCCESS', { valid: false }), GENERAL],
  ['no connection', lost, OFFLINE],
])('what the player reads: %s', (_story, reply, refusal) => {
  const isProof = ({ valid }: { valid?: boolean }) => valid;
  expect(serviceOutcome(reply as ApiResult<ServiceReply<{ valid?: boolean }>>, isProof).refusal).toBe(refusal);
});
