import type { ServerEnvelope } from './ApiResult';
import { proofOf, verdictOn } from './verdictOn';

// The service that handled a call reports its own result in `data`. It can contradict the envelope, in `status`.

const success = { success: true };
const refusal = (code: number | string) => ({ status: { success: false, errors: [{ code, message: 'No' }] } });
const serviceError = { errorCode: 4022, errorMessage: 'Verify first' };
const tooLate = { message: 'Too late' };
const unclear = { verdict: 'unclear' };

test.each<[story: string, status: number | undefined, body: unknown, verdict: object]>([
  ['missing', undefined, undefined, unclear],
  ['a web page', 200, '<html>', unclear],
  ['a web page with HTTP 404', 404, '<html>', unclear],
  ['an empty body', 200, '', unclear],
  ['a server error', 503, refusal(7), unclear],
  ['HTTP 429', 429, refusal(7), { verdict: 'unclear', words: 'No' }],
  ['no success flag', 200, { data: {} }, unclear],

  ['success', 200, { status: success }, { verdict: 'accepted' }],
  ['success as a number', 200, { status: { success: 1 } }, { verdict: 'accepted' }],
  [
    'success with a message and a code',
    200,
    { status: success, data: { status: { statusCode: '200', errorMessage: 'Success' } } },
    { verdict: 'accepted' },
  ],
  ['success reported only by the service', 200, { data: { status: success } }, { verdict: 'accepted' }],

  ['a refusal', 200, refusal(7), { verdict: 'refused', words: 'No', code: 7 }],
  [
    'an error without a success flag',
    200,
    { status: { errors: [{ code: 7, message: 'No' }] } },
    { verdict: 'refused', words: 'No' },
  ],
  ['a refusal with HTTP 400', 400, refusal(7), { verdict: 'refused', words: 'No', code: 7 }],
  ['a refusal with an empty result', 200, { ...refusal(7), data: {} }, { verdict: 'refused', words: 'No' }],
  [
    'a refusal by the service in a successful envelope',
    200,
    { status: success, data: { data: { success: false } } },
    { verdict: 'refused', words: '' },
  ],
  [
    'a refusal by the service, sent as a number',
    200,
    { status: success, data: { data: { success: 0 } } },
    { verdict: 'refused' },
  ],
  [
    'a reason and a message from the service, of which the reason counts',
    200,
    { status: success, data: { errorMessage: 'Too late', message: 'Sorry' } },
    { verdict: 'refused', words: 'Too late' },
  ],
  [
    'a reason from the service, in another field',
    200,
    { status: success, data: { errorMsg: 'Too late' } },
    { verdict: 'refused' },
  ],
  [
    'a success message',
    200,
    { status: success, data: { message: 'Removed' }, Message: 'Hello' },
    { verdict: 'accepted' },
  ],
  [
    "a success message with the service's own success flag",
    200,
    { data: { status: success, message: 'Hi' } },
    { verdict: 'accepted' },
  ],
  ['a message without a success flag', 200, { data: tooLate }, { verdict: 'refused', words: 'Too late' }],
  [
    'a message with an error code',
    200,
    { status: success, data: { errorCode: 7, ...tooLate } },
    { verdict: 'refused', code: 7, words: 'Too late' },
  ],
  [
    'a status code from the service',
    200,
    { status: success, data: { status: { statusCode: 4002 } } },
    { verdict: 'refused', code: 4002 },
  ],
  [
    "the service's reason before the envelope's",
    400,
    { ...refusal(7), data: serviceError },
    { verdict: 'refused', words: 'Verify first', code: 4022 },
  ],
  [
    'a negative error code from the service',
    200,
    { status: success, data: { errorCode: -1 } },
    { verdict: 'refused', code: -1 },
  ],
  [
    'an error code from the service that equals an HTTP status',
    200,
    { status: success, data: { errorCode: 503 } },
    { verdict: 'refused', code: 503 },
  ],

  ['a busy code in the envelope', 200, refusal('503'), { verdict: 'unclear', words: 'No' }],
  ['an expired session (440)', 400, refusal(440), { verdict: 'unclear', words: 'No' }],
  [
    'a busy service',
    200,
    { status: success, data: { status: { statusCode: 429, errorMessage: 'Busy' } } },
    { verdict: 'unclear', words: 'Busy' },
  ],
])('the verdict on a response: %s', (_story, status, body, verdict) => {
  expect(verdictOn({ status, body })).toMatchObject(verdict);
});

type Receipt = ServerEnvelope<{ id?: string; token?: string }>;
const completeProof = { id: 'a', token: 'b' };

test.each<[story: string, status: number, body: Receipt & { data?: object }, verdict: string]>([
  ['complete proof', 200, { status: success, data: completeProof }, 'accepted'],
  [
    'complete proof, which outweighs an error message',
    200,
    { status: success, data: { ...completeProof, ...serviceError } },
    'accepted',
  ],
  ['complete proof without a success flag', 200, { data: completeProof }, 'accepted'],
  ['complete proof in a refusal', 200, { ...refusal(7), data: completeProof }, 'unclear'],
  ['complete proof with HTTP 400', 400, { status: success, data: completeProof }, 'unclear'],
  ['partial proof', 200, { status: success, data: { id: 'a' } }, 'unclear'],
  ['partial proof with an error message', 200, { status: success, data: { id: 'a', ...serviceError } }, 'unclear'],
  ['success without proof', 200, { status: success, data: {} }, 'unclear'],
  ['an error message without proof', 200, { status: success, data: serviceError }, 'refused'],
  ['another message without proof', 200, { status: success, data: tooLate }, 'refused'],
])('the verdict on a response when success needs proof: %s', (_story, status, body, verdict) => {
  const proofIn = ({ data }: Receipt) => proofOf(data?.id, data?.token);
  expect(verdictOn({ status, body }, proofIn).verdict).toBe(verdict);
});
