import { languagesJson } from '@/platform/i18n/languagesJson';
import { tdsNotice } from './tdsNotice';
import { formattedAmt, getKycMessage, isKycRequired, mayWithdraw, WALLET_KYC_STATUS_CODE } from './walletRules';

const { NOT_DONE, IN_REVIEW, VERIFIED, REJECTED } = WALLET_KYC_STATUS_CODE;
const UNKNOWN_CODE = 1;

test.each([
  [undefined, '0.00'],
  [-0.004, '0.00'],
  [10.006, '10.01'],
  [1234.5, '1234.50'],
])('a balance of %s is shown as %s', (amount, text) => expect(formattedAmt(amount)).toBe(text));

test('a KYC message is shown only while KYC is unfinished', () => {
  const codes = [NOT_DONE, UNKNOWN_CODE, IN_REVIEW, VERIFIED, REJECTED, undefined];
  expect(codes.filter((code) => getKycMessage(code))).toEqual([NOT_DONE, IN_REVIEW, REJECTED]);
  expect(getKycMessage(REJECTED)?.text).toBe(languagesJson.getValue('myWallet', 'kycRejected'));
});

test.each([
  ['cannot be withdrawn while a PAN card is in review', { kycStatusCode: IN_REVIEW, panStatus: IN_REVIEW }, false],
  ['can be withdrawn while only a bank account is in review', { kycStatusCode: IN_REVIEW, panStatus: VERIFIED }, true],
  ['can be withdrawn while nothing is in review', { kycStatusCode: NOT_DONE, panStatus: NOT_DONE }, true],
])('winnings %s', (_name, kyc, isAllowed) => {
  expect(mayWithdraw(kyc)).toBe(isAllowed);
  // The wallet then says why.
  expect(isKycRequired(kyc)).toBe(!isAllowed);
});

/** The remote configuration: a text for tax that is still to come, for deducted tax, and for a refund. */
const TEXTS = { pre: { title: 'to come' }, post: { title: 'deducted' }, refund: { title: 'refunded' } };
const deducted = { isDeducted: true, tdsDeducted: 1234567, vodRewarded: 50 };

test.each([
  [
    'no amount while the tax is to come',
    { deductions: { isDeducted: false, tdsDeducted: 12 } },
    { title: 'to come', isHighlighted: false, isRefund: false },
  ],
  [
    'the deducted tax and the reward for it',
    { deductions: deducted },
    { title: 'deducted', isHighlighted: true, amount: 1234567, reward: 50, isRefund: false },
  ],
  [
    'no reward of 0',
    { deductions: { ...deducted, vodRewarded: 0 } },
    { title: 'deducted', isHighlighted: true, amount: 1234567 },
  ],
  ['the refund', { refund: { refund: 500 } }, { title: 'refunded', isHighlighted: true, amount: 500, isRefund: true }],
  ['no refund of 0', { refund: { refund: 0 } }, { title: 'refunded', isHighlighted: true, isRefund: false }],
  // As soon as there is a record of a refund, the text is about refunds, even if the amount is 0.
  [
    'the deducted tax instead of a refund of 0',
    { refund: { refund: 0 }, deductions: deducted },
    { title: 'refunded', amount: 1234567, isRefund: false, reward: 50 },
  ],
  [
    'neither a refund nor a reward of 0 that the server sends as a string',
    { refund: { refund: '0' }, deductions: { ...deducted, vodRewarded: '0' } },
    { title: 'refunded', amount: 1234567, isRefund: false },
  ],
])('the tax notice shows %s', (_name, record, { title, ...expected }) => {
  const { texts, amount, reward, ...notice } = tdsNotice(record, TEXTS);
  expect(texts.title).toBe(title);
  expect({ ...notice, amount, reward }).toMatchObject({ amount: undefined, reward: undefined, ...expected });
});
