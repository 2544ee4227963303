import { http } from '@/platform/core/http/http';
import { getNewWithdrawal, getWithdrawalOptions, getWithdrawalOptionsData, getWithdrawDetailsById } from './calls';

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
