/*
 * Checks how incomplete, malformed or refused responses about tax are read, and how odd amounts
 * are shown.
 */
import { get } from '@/platform/core/http/ApiCall';
import { amountText } from './amountText';
import { fetchTdsCertificates, fetchTdsTransactionDetails, parseBreakdown } from './deductionCalls';

// Only `get` is replaced. The real `acceptedBody` and `payloadOf` still decide which responses
// count.
jest.mock('@/platform/core/http/ApiCall', () => ({
  ...jest.requireActual('@/platform/core/http/ApiCall'),
  get: jest.fn(),
}));

/**
 * The HTTP status is 200 even for a refusal, which is expressed by `success` in the body.
 */
const respondWith = (data: unknown, success = true) =>
  jest.mocked(get).mockResolvedValue({ success: true, status: 200, body: { status: { success }, data } } as never);

test.each([
  ['tax-free and therefore lacks the tax amounts', { fin_year: { from: 2025, to: 2026 }, nw: '-12.5' }, { nw: -12.5 }],
  ['empty', {}, undefined],
  ['missing', undefined, undefined],
  ['a web page', '<html></html>', undefined],
])('reads the tax calculation of a response that is %s', async (_case, value, parsed) => {
  // Stays undefined for invalid input. Otherwise only the listed fields are compared, so the text
  // '-12.5' must arrive as the number -12.5.
  const expected = parsed && expect.objectContaining(parsed);
  expect(parseBreakdown(value)).toEqual(expected);
  respondWith(value);
  expect(await fetchTdsTransactionDetails('5')).toEqual(expected);
  const isAccepted = false;
  respondWith(value, isAccepted);
  expect(await fetchTdsTransactionDetails('5')).toBeUndefined();
});

test.each([
  [undefined, '₹0'],
  [null, '₹0'],
  ['-1200.5', '-₹1,200.5'],
  ['soon', '–'],
])('an amount of %s is shown as %s', (value, text) => expect(amountText(value)).toBe(text));

test('a quarter keeps its position when those before it are invalid', async () => {
  // Null and 'later' become false instead of being dropped, so `true` stays in third place. The
  // null between the years is dropped.
  respondWith([{ year: '2025', quarters: [null, null, true, 'later'] }, null, { year: 2024 }]);
  expect(await fetchTdsCertificates()).toEqual([
    { year: 2025, quarters: [false, false, true, false] },
    { year: 2024, quarters: [] },
  ]);
});
