import { AxiosError, type AxiosResponse } from 'axios';
import * as reports from '../analytics/SentryProvider';
import { validFields, validInPlace } from '../utils/validFields';
import { get } from './ApiCall';
import { http } from './http';

const reportError = jest.spyOn(reports, 'reportError').mockImplementation();
beforeEach(() => reportError.mockClear());

/** Returns what is reported when the server responds like this and `read` parses the body. */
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
])('a server error at %s is reported once, as %s', async (url, path) => {
  expect(await reportsOf(url, 500)).toEqual([`${path}: status 500`]);
  // In the row with an id, a second id makes no second report.
  expect(await reportsOf(url.replace('1203', '1204'), 500)).toEqual([]);
});

const MODEL = { amount: 0, name: '', isOpen: true, days: [''], owner: { age: 0 } };
type Body = { data: Record<string, unknown> };

test.each<[story: string, body: unknown, read: (body: never) => unknown, reported: string[]]>([
  [
    'fields of the wrong type',
    { data: { amount: '7 rupees', name: ['Asha'], isOpen: 'often', days: [{ a: 1 }, { a: 2 }], owner: 'Asha' } },
    ({ data }: Body) => validFields(MODEL, data),
    [
      'amount is string, not number',
      'name is list, not string',
      'isOpen is string, not boolean',
      'days is object, not string',
      'owner is string, not object',
    ],
  ],
  [
    'nothing for convertible fields and empty values',
    { data: { amount: '7', name: 7, isOpen: 0, days: '', owner: [] }, others: { amount: '', name: false, days: 0 } },
    ({ data, others }: Body & { others: object }) => [validFields(MODEL, data), validFields(MODEL, others)],
    [],
  ],
  [
    'nothing for a refusal in the usual envelope',
    { status: { success: false, errors: [{ code: 401 }] } },
    (body) => validFields({ status: 0 }, body),
    [],
  ],
  [
    'a single field of a copied record, found by its name',
    { data: { amount: 'seven' } },
    ({ data }: Body) => validFields(0, { ...data }.amount, 'amount'),
    ['amount is string, not number'],
  ],
  [
    'a record instead of a list',
    { data: { a: 1 } },
    ({ data }: Body) => validInPlace(MODEL, data),
    ['answer is object, not list'],
  ],
  ['a web page', '<html>', (body) => validFields(MODEL, body), ['answer is string, not object']],
  [
    'nothing for data that is not from a response',
    {},
    () => [validFields(MODEL, { amount: 'x' }), validFields(MODEL, false)],
    [],
  ],
])('reports mismatched types once: %s', async (story, body, read, reported) => {
  const path = story.replace(/\W+/g, '-');
  expect(await reportsOf(`/${path}`, 200, body, read)).toEqual(reported.map((cause) => `${path}: ${cause}`));
  expect(await reportsOf(`/${path}`, 200, body, read)).toEqual([]);
});
