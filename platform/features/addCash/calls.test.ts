import type { ApiResult } from '@/platform/core/http/ApiResult';
import { readReply, removalRefusal, type ServiceReply } from './calls';

const GENERAL = 'Something went wrong. Try again';
const failed = { success: false, error: undefined, errorCode: 400, errorMessage: GENERAL } as const;
const accepted = (data: unknown) => ({ success: true, status: 200, body: { status: { success: true }, data } });
const refusedBy = (status: number, body: unknown) => ({ ...failed, status, body });
const wrongCode = { status: { errorMessage: 'Wrong code.' }, data: null };

test.each<[story: string, reply: object, refusal: string, ofRemoval: string]>([
  ['a result', accepted({ status: { errorMessage: 'SUCCESS' }, data: {} }), '', ''],
  ['success without a result', accepted({ status: { errorMessage: 'SUCCESS' } }), 'SUCCESS', ''],
  ['nothing but success', accepted(undefined), GENERAL, ''],
  ['a refusal', accepted(wrongCode), 'Wrong code.', 'Wrong code.'],
  ['a refusal by HTTP 400', refusedBy(400, { data: wrongCode }), 'Wrong code.', 'Wrong code.'],
  ['a result that is none', accepted({ data: { success: false } }), GENERAL, GENERAL],
  ['a web page', { success: true, status: 200, body: '<html>' }, GENERAL, GENERAL],
  ['a fault of the server', refusedBy(502, { data: wrongCode }), GENERAL, GENERAL],
  ['silence', failed, GENERAL, GENERAL],
])('%s', (_story, reply, refusal, ofRemoval) => {
  const given = reply as ApiResult<ServiceReply<object>>;
  expect([readReply(given).refusal, removalRefusal(given)]).toEqual([refusal, ofRemoval]);
});
