import { formatTypedAmount, type LimitFields, limitErrors, savedMessage } from './limitForm';

const config = {
  daily: { minLimit: 100, maxLimit: 999_999, minErrorMessage: 'daily low', maxErrorMessage: 'daily high' },
  monthly: { minLimit: 250, maxLimit: 9_999_999, minErrorMessage: 'monthly low', maxErrorMessage: 'monthly high' },
  successToastMessage: {
    daily: '%s per day',
    monthly: '%s per month',
    dailyAndMonthly: '%s per day, %s per month',
    noLimit: 'no limit',
  },
};
const NOT_WHOLE = 'Please enter whole rupees, without paise';
const BELOW_DAILY = "Monthly limit can't be less than daily limit";

test.each([
  ['100000', '1,00,000'],
  // A digit typed after "1,000".
  ['1,0000', '10,000'],
  ['1200.5', '1,200.5'],
  ['12.', '12.'],
  ['1-2', undefined],
  ['₹ 050', '50'],
  ['', ''],
])('the input "%s" is shown as "%s" (undefined: it is rejected)', (typed, shown) =>
  expect(formatTypedAmount(typed)).toBe(shown),
);

test.each<[string, string, Partial<LimitFields<string>>]>([
  ['100', '250', {}],
  ['99', '249', { daily: 'daily low', monthly: 'monthly low' }],
  ['9,99,999', '99,99,999', {}],
  ['10,00,000', '1,00,00,000', { daily: 'daily high', monthly: 'monthly high' }],
  ['5,000', '3,000', { monthly: BELOW_DAILY }],
  ['5,000', '5,000', {}],
  ['', '3,000', {}],
  ['5,000', '', {}],
  ['150.5', '300.', { daily: NOT_WHOLE, monthly: NOT_WHOLE }],
])('validates a daily limit of "%s" with a monthly limit of "%s"', (daily, monthly, errors) => {
  expect(limitErrors({ daily, monthly }, config)).toEqual({ daily: '', monthly: '', ...errors });
});

test.each([
  ['5,000', '1,00,000', '5,000 per day, 1,00,000 per month'],
  ['5,000', '', '5,000 per day'],
  ['', '3,000', '3,000 per month'],
  ['', '', 'no limit'],
])('a daily limit of "%s" and a monthly limit of "%s" are confirmed with "%s"', (daily, monthly, message) => {
  expect(savedMessage({ daily, monthly }, config)).toBe(message);
});
