import type { AddCashDetails } from '../records';
import { packsIn } from './useOfferPacks';

test('packs: amounts sent as texts count, null is none, and a pack without them is left out', () => {
  const told = { transactionAmount: '900', buyInValue: '900', totalTax: '196.88', taxableAmount: null };
  const given = [null, told, { transactionAmount: 500 }];
  expect(packsIn(given as unknown as AddCashDetails[])).toEqual([
    { transactionAmount: 900, buyInValue: 900, totalTax: 196.88 },
  ]);
});
