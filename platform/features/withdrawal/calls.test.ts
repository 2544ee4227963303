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
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
};

test('offers and options are accepted without the fields that are 0', async () => {
  const offer = { withdrawRequestId: 'q1', withdrawalAmount: 400 };
  const options = [
    { totalAmount: 500, tdsDeducted: 150 },
    { totalAmount: 500, isOfferFlow: true },
  ];
  respondWith({ regularPack: [offer], showOfferPopUp: true, withdrawalOptions: options });
  expect(await getWithdrawalOptions(500)).toMatchObject({ regularPack: [{ ...offer, offerType: 0 }] });
  expect(await getWithdrawalOptionsData('500')).toMatchObject({
    options: [
      { tdsDeducted: 150, netAmount: 350 },
      { tdsDeducted: 0, netAmount: 500 },
    ],
  });
});

test('an account record is used only if it is valid, but its blocks always apply', async () => {
  const data = { isValidRequest: true, isKycRequired: true, showPaymentProof: true };
  const blocks = { showPaymentProof: true };
  respondWith({ status: { success: true }, data });
  expect(await getWithdrawalDetailList()).toMatchObject({ accounts: { isKycRequired: true }, blocks });
  respondWith({ status: { success: true }, data: { ...data, isValidRequest: false } });
  expect(await getWithdrawalDetailList()).toMatchObject({ accounts: undefined, blocks });
});

test('figures that do not say what reaches the bank are ignored', async () => {
  const figures = { id: 7, w_amnt_rqst: 500, tds_final: 150 };
  respondWith({ status: { success: true }, data: figures, regularPack: [{ withdrawRequestId: 'q1' }] });
  expect(await fetchTaxBreakdownInfo('1', '500')).toBeUndefined();
  expect(await getWithdrawalOptions(500)).toBeUndefined();
});

test('TDS is deducted unless the server says otherwise', async () => {
  respondWith('<html>');
  expect(await getWithdrawalOptionsData('500')).toEqual({ step: 'tds' });
  respondWith({ showTdsPage: false });
  expect(await getWithdrawalOptionsData('500')).toEqual({ step: 'offers' });
});

test.each([
  ['successful is shown and ends the wait', { success: true }, true, true],
  ['missing the success flag is shown, but does not end the wait', undefined, true, false],
  ['a refusal is not shown', { success: false }, false, false],
])('a withdrawal whose reply is %s', async (_name, status, isShown, endsWait) => {
  // Ids may contain letters.
  respondWith({ status, data: { data: { transactionId: 'W8a' } } });
  expect((await getWithdrawDetailsById('W8a'))?.transactionId === 'W8a').toBe(isShown);
  expect((await getNewWithdrawal('W8a'))?.transactionId === 'W8a').toBe(endsWait);
});
