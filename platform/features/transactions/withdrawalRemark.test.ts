import { refundText, withdrawalRemark } from './withdrawalRemark';

const HOUR_SECONDS = 3_600;
const NOW = new Date('2024-06-01T12:00:00Z');
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

const STATUS_ID = { new: 1, atBank: 2, failed: 3, unknown: 4, cancelled: 7, paid: 8 };

const names = ['delay', 'delay1hr', 'delay24hr', 'delay48hr', 'delay72hr', 'failed', 'cancelled', 'success'];
const remarks = Object.fromEntries(names.map((name) => [name, name]));

test.each([
  ['new', HOUR_SECONDS, 'delay'],
  ['atBank', HOUR_SECONDS + 1, 'delay1hr'],
  ['new', 24 * HOUR_SECONDS + 1, 'delay24hr'],
  ['unknown', 72 * HOUR_SECONDS, 'delay48hr'],
  ['new', 72 * HOUR_SECONDS + 1, 'delay72hr'],
  ['failed', 5, 'failed'],
  ['cancelled', 5, 'cancelled'],
  ['paid', 5, 'success'],
] as const)(
  'a withdrawal with status "%s" that is %p seconds old has the remark "%s"',
  (status, ageSeconds, remark) => {
    const createdAt = String(NOW.getTime() - ageSeconds * 1_000);
    const withdrawal = { transactionId: 1, transactionStatusId: STATUS_ID[status], createdAt };
    expect(withdrawalRemark(withdrawal, remarks)).toBe(remark);
  },
);

test.each([
  [{ tdsDeducted: 30, withdrawalFee: 10 }, 'amountFeeAndTdsRefundedText'],
  [{ tdsDeducted: 30, withdrawalFee: 0 }, 'amountAndTdsRefundedText'],
  [{ withdrawalFee: 10 }, 'amountAndFeeRefundedText'],
  // The tax year has ended, so the TDS is not refunded.
  [{ tdsDeducted: 30, isYearEndWithdrawal: true }, 'amountRefundedText'],
  [{ gsAmount: 625, bsAmount: 375 }, 'partRefundedText'],
  // The server may leave out the refunded part.
  [{ gsAmount: 625 }, 'amountRefundedText'],
])('a failed withdrawal with %j has the refund text %s', (fields, text) => {
  expect(refundText({ transactionId: 1, ...fields })).toBe(text);
});
