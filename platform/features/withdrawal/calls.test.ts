/*
 * Checks how the withdrawal calls turn server responses into records, a next step or undefined.
 * Each test first sets a canned response with `respondWith` and then runs the real call, so that
 * building the request and validating the body are both exercised without a network. The response
 * stays in place until the next `respondWith`, which is why one body can serve several calls in a
 * row.
 */
import { http } from '@/platform/core/http/http';
import {
  fetchTaxBreakdownInfo,
  getNewWithdrawal,
  getWithdrawalDetailList,
  getWithdrawalOptions,
  getWithdrawalOptionsData,
  getWithdrawDetailsById,
} from './calls';

const respondWith = (data: unknown) => {
  // Answers every URL with status 200, so these tests can express a refusal only through the body.
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
};

test('offers and options may lack fields', async () => {
  const offer = { withdrawRequestId: 'q1', withdrawalAmount: 400 };
  const options = [
    { totalAmount: 500, tdsDeducted: 150 },
    { totalAmount: 500, isOfferFlow: true },
  ];
  // One body holds the fields of both endpoints, as each call picks out its own.
  respondWith({ regularPack: [offer], showOfferPopUp: true, withdrawalOptions: options });
  // Despite its name, this call returns the offers.
  expect(await getWithdrawalOptions(500)).toMatchObject({ regularPack: [{ ...offer, offerType: 0 }] });
  // A missing `netAmount` is calculated: 500 - 150 = 350. A missing `tdsDeducted` counts as 0,
  // which leaves 500.
  expect(await getWithdrawalOptionsData('500')).toMatchObject({
    options: [
      { tdsDeducted: 150, netAmount: 350 },
      { tdsDeducted: 0, netAmount: 500 },
    ],
  });
});

test('accounts are used only if the server marks them as valid, but a block on withdrawals always applies', async () => {
  const data = { isValidRequest: true, isKycRequired: true, showPaymentProof: true };
  const blocks = { showPaymentProof: true };
  respondWith({ status: { success: true }, data });
  expect(await getWithdrawalDetailList()).toMatchObject({ accounts: { isKycRequired: true }, blocks });
  // Only `isValidRequest` differs from the response above, so it alone makes the accounts
  // disappear.
  respondWith({ status: { success: true }, data: { ...data, isValidRequest: false } });
  expect(await getWithdrawalDetailList()).toMatchObject({ accounts: undefined, isKycRequired: true, blocks });
});

test('TDS records and offers without the amount that reaches the bank are ignored', async () => {
  // `w_amnt_crdt` is missing here, and `withdrawalAmount` in the offer.
  const taxRecord = { id: 7, w_amnt_rqst: 500, tds_final: 150 };
  // Both entries have an id, so it is the missing amount that rules them out. With no offer left,
  // the result is undefined and not an empty pack.
  respondWith({ status: { success: true }, data: taxRecord, regularPack: [{ withdrawRequestId: 'q1' }] });
  expect(await fetchTaxBreakdownInfo('1', '500')).toBeUndefined();
  expect(await getWithdrawalOptions(500)).toBeUndefined();
});

test('the withdrawal continues with TDS unless the server says otherwise', async () => {
  respondWith('<html>');
  // Only an explicit `showTdsPage: false` leads to the offers. A page of HTML provides no such
  // flag.
  expect(await getWithdrawalOptionsData('500')).toEqual({ step: 'tds' });
  respondWith({ showTdsPage: false });
  expect(await getWithdrawalOptionsData('500')).toEqual({ step: 'offers' });
});

// The columns are the end of the test's name, the `status` of the envelope, and whether the
// details call and the polling call should return the withdrawal.
test.each([
  ['that reports success is used by the details screen and when polling', { success: true }, true, true],
  ['without a success flag is used only by the details screen', undefined, true, false],
  ['that reports a refusal is ignored', { success: false }, false, false],
])('a response with a withdrawal %s', async (_name, status, isUsedInDetails, isUsedInPolling) => {
  // Ids may contain letters.
  respondWith({ status, data: { data: { transactionId: 'W8a' } } });
  // An ignored response gives undefined, whose comparison with the id is false, so one assertion
  // covers both outcomes.
  expect((await getWithdrawDetailsById('W8a'))?.transactionId === 'W8a').toBe(isUsedInDetails);
  expect((await getNewWithdrawal('W8a'))?.transactionId === 'W8a').toBe(isUsedInPolling);
});
