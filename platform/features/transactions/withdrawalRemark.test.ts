import { refundText, withdrawalRemark } from './withdrawalRemark';

const NOW = new Date('2024-06-01T12:00:00Z');
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

const names = ['delay', 'delay1hr', 'delay24hr', 'delay48hr', 'delay72hr', 'failed', 'cancelled', 'success'];
const remarks = Object.fromEntries(names.map((name) => [name, name]));

test.each([
  [1, 3_600, 'delay'],
  [2, 3_601, 'delay1hr'],
  [1, 86_401, 'delay24hr'],
  [4, 259_200, 'delay48hr'],
  [1, 259_201, 'delay72hr'],
  [3, 5, 'failed'],
  [7, 5, 'cancelled'],
  [8, 5, 'success'],
])('a withdrawal in state %p, %p seconds old: %s', (transactionStatusId, age, remark) => {
  const createdAt = String(NOW.getTime() - age * 1_000);
  expect(withdrawalRemark({ transactionId: 1, transactionStatusId, createdAt }, remarks)).toBe(remark);
});

test.each([
  [{ tdsDeducted: 30, withdrawalFee: 10 }, 'amountFeeAndTdsRefundedText'],
  [{ tdsDeducted: 30, withdrawalFee: 0 }, 'amountAndTdsRefundedText'],
  [{ withdrawalFee: 10 }, 'amountAndFeeRefundedText'],
  [{ tdsDeducted: 30, isYearEndWithdrawal: true }, 'amountRefundedText'],
])('the refund text for %j', (fields, text) => {
  expect(refundText({ transactionId: 1, ...fields })).toBe(text);
});
