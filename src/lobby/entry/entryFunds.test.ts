import type { Money } from '@/platform';
import { WALLET_TYPE } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { type EntryTerms, entryFunds } from './entryFunds';

const terms = { entryValue: 0, bonusAllowed: 0, walletType: 0, isInsufficientFund: false, addCashRequired: 0 };
const purse = { depositBalance: 10, withdrawableBalance: 5, bonusBalance: 20, instantCash: 4 };
const credits = { entryValue: 40, walletType: WALLET_TYPE.DISCOUNT_CREDIT };

test.each<[string, Partial<EntryTerms>, object | undefined, boolean, number]>([
  ['a free one', {}, {}, false, 0],
  ['just enough with the bonus', { entryValue: 18, bonusAllowed: 3 }, {}, false, 0],
  ['one rupee too much', { entryValue: 19, bonusAllowed: 3 }, {}, false, 1],
  ['extra cash that counts', { entryValue: 19, bonusAllowed: 3 }, {}, true, 0],
  ['a small bonus', { entryValue: 50, bonusAllowed: 5 }, { bonusBalance: 2 }, false, 33],
  ['paise', { entryValue: 1, bonusAllowed: 0 }, { depositBalance: 0.7, withdrawableBalance: 0.1 }, false, 0.2],
  ['credits that are enough', credits, { depositBalance: 0 }, false, 0],
  ['credits that are not', { ...credits, isInsufficientFund: true, addCashRequired: 12.3 }, {}, false, 12.3],
  ['an unknown purse', { entryValue: 500 }, undefined, false, 0],
  [
    'an unknown purse that is too small',
    { entryValue: 500, isInsufficientFund: true, addCashRequired: 9 },
    undefined,
    false,
    9,
  ],
])('%s', (_, entry, balances, extraCashEnabled, short) => {
  gameLobbyVariables.RemoteConfig.set({ extraCashEnabled });
  const money = (balances ? { state: 'known', ...purse, ...balances } : { state: 'failed' }) as Money;
  expect(entryFunds({ ...terms, ...entry }, money)).toEqual({ isEnough: short === 0, short });
});
