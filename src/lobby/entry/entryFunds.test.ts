import type { Money } from '@/platform';
import { WALLET_TYPE } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { type EntryTerms, entryFunds } from './entryFunds';

const FREE_BATTLE = { entryValue: 0, bonusAllowed: 0, walletType: 0, isInsufficientFund: false, addCashRequired: 0 };
/** ₹15 can pay any fee, and the extra cash too if it counts. The bonus can only pay what a battle allows. */
const BALANCES = { depositBalance: 10, withdrawableBalance: 5, bonusBalance: 20, instantCash: 4 };
const paidWithCredits = { entryValue: 40, walletType: WALLET_TYPE.DISCOUNT_CREDIT };

// Columns: the terms of the entry, the balances that differ (undefined: not known), whether extra cash counts, and the
// missing amount.
test.each<[string, Partial<EntryTerms>, object | undefined, boolean, number]>([
  ['a free battle', {}, {}, false, 0],
  ['just enough money with the bonus', { entryValue: 18, bonusAllowed: 3 }, {}, false, 0],
  ['one missing rupee', { entryValue: 19, bonusAllowed: 3 }, {}, false, 1],
  ['extra cash that counts', { entryValue: 19, bonusAllowed: 3 }, {}, true, 0],
  ['a small bonus balance', { entryValue: 50, bonusAllowed: 5 }, { bonusBalance: 2 }, false, 33],
  ['paise', { entryValue: 1, bonusAllowed: 0 }, { depositBalance: 0.7, withdrawableBalance: 0.1 }, false, 0.2],
  ['enough credits', paidWithCredits, { depositBalance: 0 }, false, 0],
  ['too few credits', { ...paidWithCredits, isInsufficientFund: true, addCashRequired: 12.3 }, {}, false, 12.3],
  ['an unknown balance', { entryValue: 500 }, undefined, false, 0],
  [
    'an unknown balance that is too low',
    { entryValue: 500, isInsufficientFund: true, addCashRequired: 9 },
    undefined,
    false,
    9,
  ],
])('the missing amount is right for %s', (_, change, balances, extraCashEnabled, missing) => {
  gameLobbyVariables.RemoteConfig.set({ extraCashEnabled });
  const money = (balances ? { state: 'known', ...BALANCES, ...balances } : { state: 'failed' }) as Money;
  expect(entryFunds({ ...FREE_BATTLE, ...change }, money)).toEqual({ isEnough: missing === 0, missing });
});
