import { get } from '@/platform/core/http/ApiCall';
import { amountText } from './amountText';
import { breakdownIn, fetchTdsCertificates, fetchTdsTransactionDetails } from './deductionCalls';

jest.mock('@/platform/core/http/ApiCall', () => ({
  ...jest.requireActual('@/platform/core/http/ApiCall'),
  get: jest.fn(),
}));

const answer = (data: unknown, success = true) =>
  jest.mocked(get).mockResolvedValue({ success: true, status: 200, body: { status: { success }, data } } as never);

test.each([
  ['without tax, and so without its amounts', { fin_year: { from: 2025, to: 2026 }, nw: '12.5' }, { nw: 12.5 }],
  ['empty', {}, undefined],
  ['missing', undefined, undefined],
  ['a web page', '<html></html>', undefined],
])('a calculation that is %s', async (_case, given, known) => {
  const expected = known && expect.objectContaining(known);
  expect(breakdownIn(given)).toEqual(expected);
  answer(given);
  expect(await fetchTdsTransactionDetails('5')).toEqual(expected);
  answer(given, false);
  expect(await fetchTdsTransactionDetails('5')).toBeUndefined();
});

test.each([
  [undefined, '₹0'],
  [null, '₹0'],
  ['-1200.5', '-₹1,200.5'],
  ['soon', '–'],
])('an amount of %s reads %s', (given, text) => expect(amountText(given)).toBe(text));

test('a quarter keeps its place, whatever the ones before it are', async () => {
  answer([{ year: '2025', quarters: [null, null, true, 'later'] }, null, { year: 2024 }]);
  expect(await fetchTdsCertificates()).toEqual([
    { year: 2025, quarters: [false, false, true, false] },
    { year: 2024, quarters: [] },
  ]);
});
