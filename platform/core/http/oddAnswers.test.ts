import { AxiosError, type AxiosResponse } from 'axios';
import * as reports from '../analytics/SentryProvider';
import { fitted, fittedInPlace } from '../utils/fitted';
import { get } from './ApiCall';
import { http } from './http';

const reportError = jest.spyOn(reports, 'reportError').mockImplementation();
beforeEach(() => reportError.mockClear());

/** What the reports hear when the server answers so, and `read` takes the answer apart. */
async function reportsOf(url: string, status: number, data?: unknown, read?: (body: never) => unknown) {
  http.defaults.adapter = async (config) => {
    const response: AxiosResponse = { status, data, config, headers: {}, statusText: '' };
    if (status < 300) return response;
    throw new AxiosError('Refused', 'ERR_BAD_RESPONSE', config, null, response);
  };
  reportError.mockClear();
  const { body } = await get<unknown>({ url });
  read?.(body as never);
  await Promise.resolve();
  return reportError.mock.calls.map(([error]) => (error as Error).message);
}

test.each([
  ['https://api.test/api/user/status?document=pan', 'api/user/status'],
  ['https://api.test/bfm/api/v2/withdrawal/WD-1203', 'bfm/api/v2/withdrawal/…'],
  ['https://api.test/api/addCash/validate/birthday', 'api/addCash/validate/…'],
  ['https://api.test/api/getAddCashOffer/KnowMore/GOLD', 'api/getAddCashOffer/KnowMore/…'],
  ['/app/appConfig.json?ts=', 'app/appConfig.json'],
])('a fault at %s is reported once, for %s', async (url, path) => {
  expect(await reportsOf(url, 500)).toEqual([`${path}: status 500`]);
  expect(await reportsOf(url.replace('1203', '1204'), 500)).toEqual([]);
});

const MODEL = { amount: 0, name: '', isOpen: true, days: [''], owner: { age: 0 } };
type Body = { data: Record<string, unknown> };

test.each<[story: string, body: unknown, read: (body: never) => unknown, reported: string[]]>([
  [
    'fields of another type',
    { data: { amount: '7 rupees', name: ['Asha'], isOpen: 'often', days: [{ a: 1 }, { a: 2 }], owner: 'Asha' } },
    ({ data }: Body) => fitted(MODEL, data),
    [
      'amount is string, not number',
      'name is list, not string',
      'isOpen is string, not boolean',
      'days is object, not string',
      'owner is string, not object',
    ],
  ],
  [
    'fields that can be read, and nothing in all its forms',
    { data: { amount: '7', name: 7, isOpen: 0, days: '', owner: [] }, others: { amount: '', name: false, days: 0 } },
    ({ data, others }: Body & { others: object }) => [fitted(MODEL, data), fitted(MODEL, others)],
    [],
  ],
  [
    'a refusal in the usual envelope',
    { status: { success: false, errors: [{ code: 401 }] } },
    (body) => fitted({ status: 0 }, body),
    [],
  ],
  [
    'a field read by itself, from a copy',
    { data: { amount: 'seven' } },
    ({ data }: Body) => fitted(0, { ...data }.amount, 'amount'),
    ['amount is string, not number'],
  ],
  [
    'a record for a list',
    { data: { a: 1 } },
    ({ data }: Body) => fittedInPlace(MODEL, data),
    ['answer is object, not list'],
  ],
  ['a web page', '<html>', (body) => fitted(MODEL, body), ['answer is string, not object']],
  ['what is no answer', {}, () => [fitted(MODEL, { amount: 'x' }), fitted(MODEL, false)], []],
])('%s', async (story, body, read, reported) => {
  const path = story.replace(/\W+/g, '-');
  expect(await reportsOf(`/${path}`, 200, body, read)).toEqual(reported.map((cause) => `${path}: ${cause}`));
  expect(await reportsOf(`/${path}`, 200, body, read)).toEqual([]);
});
