import { financialYearAt, getFinancialYear, getQuarterInterval } from './financialYear';

test.each([
  ['2025-03-31T12:00', 2024],
  ['2025-04-01T12:00', 2025],
  ['2025-12-31T12:00', 2025],
])('%s is in the financial year %p', (day, year) => {
  expect(financialYearAt(new Date(day).getTime())).toBe(year);
});

test('formats financial years and quarters', () => {
  expect([2023, 2008, 2099].map(getFinancialYear)).toEqual(['2023-24', '2008-09', '2099-00']);
  const lastQuarter = 3;
  expect(getQuarterInterval(lastQuarter, 2023)).toBe('Jan 2024 - Mar 2024');
});
