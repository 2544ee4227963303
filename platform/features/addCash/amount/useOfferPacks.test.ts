import type { OfferPack } from '../records';
import { packsIn } from './useOfferPacks';

test('amounts sent as strings become numbers, null amounts are dropped, and a pack that lacks an amount is left out', () => {
  const sentPack = { transactionAmount: '900', buyInValue: '900', totalTax: '196.88', taxableAmount: null };
  const sentPacks = [null, sentPack, { transactionAmount: 500 }];
  expect(packsIn(sentPacks as unknown as OfferPack[])).toEqual([
    { transactionAmount: 900, buyInValue: 900, totalTax: 196.88 },
  ]);
});
