import type { OfferPack } from '../records';
import { packsIn } from './useOfferPacks';

test('packs accept amounts sent as strings and drop null values; a pack without amounts is left out', () => {
  const sentPack = { transactionAmount: '900', buyInValue: '900', totalTax: '196.88', taxableAmount: null };
  const sentPacks = [null, sentPack, { transactionAmount: 500 }];
  expect(packsIn(sentPacks as unknown as OfferPack[])).toEqual([
    { transactionAmount: 900, buyInValue: 900, totalTax: 196.88 },
  ]);
});
