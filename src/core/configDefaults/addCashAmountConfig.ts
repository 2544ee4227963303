import type { AddCashAmountConfig } from '@/platform';

/** Which deposits to suggest, in rupees. For 250 these are 300 (the next multiple), 500 (300 + 200) and 2000. */
export const addCashAmountConfig: AddCashAmountConfig = {
  maxAmount: 50000,
  packAmountConfig: [
    { range: [0, 200], multiple: 50, secondLastDelta: 100, lastValue: 500 },
    { range: [200, 900], multiple: 100, secondLastDelta: 200, lastValue: 2000 },
    { range: [900, 2000], multiple: 500, secondLastDelta: 1000, lastValue: 5000 },
    { range: [2000, 10000], multiple: 1000, secondLastDelta: 2000, lastValue: 15000 },
    { range: [10000, 40000], multiple: 5000, secondLastDelta: 10000, lastValue: 50000 },
    { range: [40000, 42000], multiple: null, secondLastDelta: null, lastValue: [45000, 50000] },
    { range: [42000, 50000], multiple: null, secondLastDelta: null, lastValue: 50000 },
    { range: [50000, 50001], multiple: null, secondLastDelta: null, lastValue: null },
  ],
};
