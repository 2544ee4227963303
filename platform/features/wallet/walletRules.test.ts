import { languagesJson } from '@/platform/i18n/languagesJson';
import { tdsNotice } from './tdsNotice';
import { formattedAmt, getKycMessage, mayWithdraw } from './walletRules';

test.each([
  [undefined, '0.00'],
  [-0.004, '0.00'],
  [10.006, '10.01'],
  [1234.5, '1234.50'],
])('a balance of %s is shown as %s', (amount, text) => expect(formattedAmt(amount)).toBe(text));

test('a KYC message is shown only while KYC is unfinished', () => {
  const withMessage = [0, 1, 2, 4, 5, undefined].filter((code) => getKycMessage(code));
  expect(withMessage).toEqual([0, 2, 5]);
  expect(getKycMessage(5)?.text).toBe(languagesJson.getValue('myWallet', 'kycRejected'));
});

test.each([
  ['a PAN card', { kycStatusCode: 2, panStatus: 2 }, false],
  ['a bank account', { kycStatusCode: 2, panStatus: 4 }, true],
  ['nothing', { kycStatusCode: 0, panStatus: 0 }, true],
])('whether winnings can be withdrawn while %s is in review', (_what, kyc, isAllowed) => {
  expect(mayWithdraw(kyc)).toBe(isAllowed);
});

const TEXTS = { pre: { title: 'to come' }, post: { title: 'deducted' }, refund: { title: 'back' } };
const deducted = { isDeducted: true, tdsDeducted: 1234567, vodRewarded: 50 };

test.each([
  ['to come', { deductions: { isDeducted: false, tdsDeducted: 12 } }, { isHighlighted: false, isRefund: false }],
  ['deducted', { deductions: deducted }, { isHighlighted: true, amount: 1234567, reward: 50, isRefund: false }],
  ['deducted', { deductions: { ...deducted, vodRewarded: 0 } }, { isHighlighted: true, amount: 1234567 }],
  ['back', { refund: { refund: 500 } }, { isHighlighted: true, amount: 500, isRefund: true }],
  ['back', { refund: { refund: 0 } }, { isHighlighted: true, isRefund: false }],
  ['back', { refund: { refund: 0 }, deductions: deducted }, { amount: 1234567, isRefund: false, reward: 50 }],
  [
    'back',
    { refund: { refund: '0' }, deductions: { ...deducted, vodRewarded: '0' } },
    { amount: 1234567, isRefund: false },
  ],
])('the tax notice has the title "%s" for %j', (title, record, expected) => {
  const { texts, amount, reward, ...notice } = tdsNotice(record, TEXTS);
  expect(texts.title).toBe(title);
  expect({ ...notice, amount, reward }).toMatchObject({ amount: undefined, reward: undefined, ...expected });
});
