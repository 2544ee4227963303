import type { ServerEnvelope } from './ApiResult';
import { proofOf, verdictOn } from './verdictOn';

const ok = { success: true };
const refusal = (code: number | string) => ({ status: { success: false, errors: [{ code, message: 'No' }] } });
const own = { errorCode: 4022, errorMessage: 'Verify first' };
const late = { message: 'Too late' };
const unclear = { verdict: 'unclear' };

test.each<[story: string, status: number | undefined, body: unknown, verdict: object]>([
  ['silence', undefined, undefined, unclear],
  ['a web page', 200, '<html>', unclear],
  ['a web page that refuses', 404, '<html>', unclear],
  ['an empty body', 200, '', unclear],
  ['a fault of the server', 503, refusal(7), unclear],
  ['HTTP 429', 429, refusal(7), { verdict: 'unclear', words: 'No' }],
  ['no word of success', 200, { data: {} }, unclear],

  ['success', 200, { status: ok }, { verdict: 'accepted' }],
  ['success as a number', 200, { status: { success: 1 } }, { verdict: 'accepted' }],
  [
    'success in words and codes',
    200,
    { status: ok, data: { status: { statusCode: '200', errorMessage: 'Success' } } },
    { verdict: 'accepted' },
  ],
  ['the service alone says so', 200, { data: { status: ok } }, { verdict: 'accepted' }],

  ['a refusal', 200, refusal(7), { verdict: 'refused', words: 'No', code: 7 }],
  ['only an error', 200, { status: { errors: [{ code: 7, message: 'No' }] } }, { verdict: 'refused', words: 'No' }],
  ['a refusal by HTTP 400', 400, refusal(7), { verdict: 'refused', words: 'No', code: 7 }],
  ['a refusal beside an empty result', 200, { ...refusal(7), data: {} }, { verdict: 'refused', words: 'No' }],
  ['the service says no', 200, { status: ok, data: { data: { success: false } } }, { verdict: 'refused', words: '' }],
  ['the same as a number', 200, { status: ok, data: { data: { success: 0 } } }, { verdict: 'refused' }],
  [
    'the service says why',
    200,
    { status: ok, data: { errorMessage: 'Too late', message: 'Sorry' } },
    { verdict: 'refused', words: 'Too late' },
  ],
  ['the same, otherwise written', 200, { status: ok, data: { errorMsg: 'Too late' } }, { verdict: 'refused' }],
  ['a friendly word', 200, { status: ok, data: { message: 'Removed' }, Message: 'Hello' }, { verdict: 'accepted' }],
  ["a friendly word beside the service's yes", 200, { data: { status: ok, message: 'Hi' } }, { verdict: 'accepted' }],
  ['a word beside no yes', 200, { data: late }, { verdict: 'refused', words: 'Too late' }],
  [
    'a word beside a code',
    200,
    { status: ok, data: { errorCode: 7, ...late } },
    { verdict: 'refused', code: 7, words: 'Too late' },
  ],
  [
    'the service has a code',
    200,
    { status: ok, data: { status: { statusCode: 4002 } } },
    { verdict: 'refused', code: 4002 },
  ],
  [
    "the service's own words first",
    400,
    { ...refusal(7), data: own },
    { verdict: 'refused', words: 'Verify first', code: 4022 },
  ],
  ['an own code below 0', 200, { status: ok, data: { errorCode: -1 } }, { verdict: 'refused', code: -1 }],
  ['an own code like a busy one', 200, { status: ok, data: { errorCode: 503 } }, { verdict: 'refused', code: 503 }],

  ['a busy envelope', 200, refusal('503'), { verdict: 'unclear', words: 'No' }],
  ['a session that is not known', 400, refusal(440), { verdict: 'unclear', words: 'No' }],
  [
    'a busy service',
    200,
    { status: ok, data: { status: { statusCode: 429, errorMessage: 'Busy' } } },
    { verdict: 'unclear', words: 'Busy' },
  ],
])('%s', (_story, status, body, verdict) => {
  expect(verdictOn({ status, body })).toMatchObject(verdict);
});

type Receipt = ServerEnvelope<{ id?: string; token?: string }>;
const whole = { id: 'a', token: 'b' };

test.each<[story: string, status: number, body: Receipt & { data?: object }, verdict: string]>([
  ['all of it', 200, { status: ok, data: whole }, 'accepted'],
  ['all of it beside words', 200, { status: ok, data: { ...whole, ...own } }, 'accepted'],
  ['all of it, and nothing else', 200, { data: whole }, 'accepted'],
  ['all of it beside a refusal', 200, { ...refusal(7), data: whole }, 'unclear'],
  ['all of it with HTTP 400', 400, { status: ok, data: whole }, 'unclear'],
  ['a part of it', 200, { status: ok, data: { id: 'a' } }, 'unclear'],
  ['a part of it beside words', 200, { status: ok, data: { id: 'a', ...own } }, 'unclear'],
  ['success without it', 200, { status: ok, data: {} }, 'unclear'],
  ['words without it', 200, { status: ok, data: own }, 'refused'],
  ['a message without it', 200, { status: ok, data: late }, 'refused'],
])('where success has to be proved: %s', (_story, status, body, verdict) => {
  const proofIn = ({ data }: Receipt) => proofOf(data?.id, data?.token);
  expect(verdictOn({ status, body }, proofIn).verdict).toBe(verdict);
});
