import { http } from '@/platform/core/http/http';
import { getWithdrawalOptions, getWithdrawalOptionsData } from './calls';

test('offers and options count with what is 0 left out', async () => {
  const offer = { withdrawRequestId: 'q1', withdrawalAmount: 400 };
  const options = [
    { totalAmount: 500, tdsDeducted: 150 },
    { totalAmount: 500, isOfferFlow: true },
  ];
  const data = { regularPack: [offer], showOfferPopUp: true, withdrawalOptions: options };
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
  expect(await getWithdrawalOptions(500)).toMatchObject({ regularPack: [{ ...offer, offerType: 0 }] });
  expect(await getWithdrawalOptionsData('500')).toMatchObject({
    options: [
      { tdsDeducted: 150, netAmount: 350 },
      { tdsDeducted: 0, netAmount: 500 },
    ],
  });
});
